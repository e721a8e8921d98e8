import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarPonerPorAtender } from '../../shell/estado/sesion.ts'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Tarjeta } from '../../shell/kit/Tarjeta.tsx'
import { TextoDeGente } from '../actividad/TextoDeGente.tsx'
import { usarFoto } from '../cuenta/fotos.ts'
import { usarPuedoModerar } from '../cuenta/moderar.ts'
import { ActoConPersona } from '../pantallaCuenta/hermanos/ActoConPersona.tsx'
import { listarDenunciadas, type NotaDenunciada, resolverDenuncia } from './denuncias.ts'
import { despublicarNota } from './notas.ts'

const denunciadas = pregunta(listarDenunciadas, { dura: 2000 })

/** Lo que la gente denunció, para quien puede limpiar el muro. A los demás no se les enseña nada. */
export function PanelDenuncias() {
  const limpia = usarPuedoModerar('borrar')
  return limpia ? <Denuncias /> : null
}

function Denuncias() {
  const { fase, valor = [], repetir } = usarPregunta(denunciadas)
  usarPonerPorAtender('denuncias', fase === 'lista' ? valor.length : undefined)
  return (
    <Tarjeta>
      <Etiqueta como="h2">notas denunciadas</Etiqueta>
      {fase === 'cargando' && <Espera />}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>No se pudieron leer las denuncias.</Perdido>
      )}
      {fase === 'lista' && valor.length === 0 && <p className="mt-2">No hay ninguna por mirar.</p>}
      <div className="lista [--spacing-margen:60px]">
        {valor.map(una => (
          <Denunciada key={una.nota.id} una={una} />
        ))}
      </div>
    </Tarjeta>
  )
}

function Denunciada({ una }: { una: NotaDenunciada }) {
  const { uid, nombre, usuario, texto, id } = una.nota
  const resolver = (retirar: boolean) => {
    const resolviendo = async () => {
      if (retirar) await despublicarNota(id)
      await resolverDenuncia(una)
    }
    return denunciadas.mientras(resolviendo(), todas => todas.filter(({ nota }) => nota.id !== id))
  }
  return (
    <article className="py-3" aria-label={nombre}>
      <Fila
        margen={<Cara uid={uid} nombre={nombre} foto={usarFoto(uid)} />}
        nombre={nombre}
        detalle={`@${usuario} · ${una.veces === 1 ? 'la denunció una persona' : `la denunciaron ${una.veces} personas`}`}
      />
      <div className="ml-margen">
        <p className="gente">
          <TextoDeGente texto={texto} />
        </p>
        <div className="flex flex-wrap gap-x-6">
          <ActoConPersona className="palabra text-fallo" nombre={nombre} hacer={() => resolver(true)}>
            Retirarla del muro
          </ActoConPersona>
          <ActoConPersona className="palabra" nombre={nombre} hacer={() => resolver(false)}>
            Está bien
          </ActoConPersona>
        </div>
      </div>
    </article>
  )
}
