import Check from 'lucide-react/icons/check'
import Sparkles from 'lucide-react/icons/sparkles'
import Star from 'lucide-react/icons/star'
import { usarVersosDeHoy } from '../../devocional/versosDeHoy.ts'
import { type EnSala, miPersona, padreDe, usarEnSala } from '../../salas/enSala/estado.ts'
import { totalDeTrozos } from '../../salas/lectura/quien.ts'
import { numeroDeDia } from '../../salas/lectura/texto.ts'
import { duracionDe } from '../../salas/turnos/plan.ts'
import { conQuienEstuve } from '../../shell/estado/conQuien.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { abrirHoja } from '../hojas/hojas.ts'
import { usarOfrecerEnsenanzas } from './usarOfrecerEnsenanzas.ts'

/** Lo que queda de la lectura cuando se acaba: cómo fue, su texto y lo que cada uno guardó. */
export function FinDeLectura() {
  usarOfrecerEnsenanzas()
  const comoFue = usarEnSala(resumen)
  // El texto es de la comunidad: a quien vino a escuchar no se le ofrece lo que no se le va a abrir.
  const esDeFuera = usarEnSala(({ faltaDia }) => faltaDia === 'permiso')
  const guardados = usarVersosDeHoy(usarEnSala(numeroDeDia)).lista.length
  return (
    <ul className="lista corta grupo">
      <li>
        <Fila
          margen={<Check className="vivo" />}
          nombre="¡Terminó la lectura!"
          detalle={comoFue}
          {...(!esDeFuera && { acto: 'Leerla', onClick: () => abrirHoja('lectura') })}
        />
      </li>
      <li>
        <Fila
          margen={<Sparkles />}
          nombre="Enseñanzas del día para compartir"
          acto="Verlas"
          onClick={() => abrirHoja('ensenanzas')}
        />
      </li>
      {guardados > 0 && (
        <li>
          <Fila
            margen={<Star />}
            nombre={guardados === 1 ? '1 versículo de hoy' : `${guardados} versículos de hoy`}
            acto="Verlos"
            onClick={() => abrirHoja('versos')}
          />
        </li>
      )}
    </ul>
  )
}

/** «9 de 9 trozos · 12 hermanos · 24 min · 60 días seguidos». */
export function resumen(sala: EnSala): string {
  const { gente, inicios, ficha } = sala
  // Quien ya se fue, o está en su grupo, también vino.
  const estuvieron = conQuienEstuve(padreDe(sala) ?? sala.canal, claveDeFecha(new Date()))
  const vinieron = new Set([...estuvieron, ...gente].map(({ uid }) => uid)).size
  const total = totalDeTrozos(sala)
  const minutos = duracionDe(inicios, ficha?.lectura)
  const racha = miPersona(sala)?.racha
  return [
    `${total} de ${total} trozos`,
    vinieron > 0 && (vinieron === 1 ? '1 hermano' : `${vinieron} hermanos`),
    minutos && `${minutos} min`,
    racha && `tu racha 🔥 ${racha}`,
  ]
    .filter(Boolean)
    .join(' · ')
}
