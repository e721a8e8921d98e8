import { useEffect, useState } from 'react'
import { ActoConPersona } from '../../personas/pantallaCuenta/hermanos/ActoConPersona.tsx'
import { EscribirleA } from '../../personas/privados/EscribirleA.tsx'
import { CampoHora } from '../../rutina/editor/campos.tsx'
import { mostrarAviso, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { abrirEnlace } from '../../shell/compartir/abrirEnlace.ts'
import { SITIO_DESCARGA } from '../../shell/compartir/firma.ts'
import { chatDeWhatsapp } from '../../shell/compartir/whatsapp.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { horaEnZona, miZona, momentoEnZona, nombreDeZona } from '../../shell/zonas.ts'
import { ChatDeGrupo } from '../chat/ChatDeGrupo.tsx'
import { Quitados } from '../cuidar/Quitados.tsx'
import {
  dejarVolverAFamilia,
  type Familia,
  MAX_FAMILIA,
  misFamilias,
  type OracionFamiliar,
  ponerOracionFamiliar,
  quitarDeFamilia,
  salirDeFamilia,
  seguirFamilia,
} from './familias.ts'

interface Props {
  familia: Familia
  yo: string
  alCerrar: () => void
}

const DE_CASA = 'America/Caracas'

/** Una familia repartida por el mundo: qué hora es donde está cada uno, y a cuál oran juntos. */
export function PaginaFamilia({ familia, yo, alCerrar }: Props) {
  const { nombre, codigo, creador, miembros, nombres, zonas, quitados } = familia
  const ahora = usarMinuto(ahora => ahora)
  const zonaDe = (uid: string) => zonas[uid] || DE_CASA
  const [fuera, setFuera] = useState(false)
  const [saliendo, setSaliendo] = useState(false)
  useEffect(() => seguirFamilia(codigo, () => setFuera(true)), [codigo])

  async function salir() {
    if (!(await pedirConfirmacion(`¿Salir de «${nombre}»?`, { si: 'Salir' }))) return
    setSaliendo(true)
    try {
      await salirDeFamilia(familia)
      alCerrar()
    } catch {
      setSaliendo(false)
      mostrarAviso('No se pudo. Revisa la conexión.')
    }
  }

  async function quitar(uid: string) {
    const quien = nombres[uid] || 'esta persona'
    const texto = `¿Quitar a ${quien} de «${nombre}»?\n\nYa no leerá lo que se dicen, y el código no le servirá para volver.`
    if (!(await pedirConfirmacion(texto, { si: 'Quitar' }))) return
    await quitarDeFamilia(familia, uid).catch(() => mostrarAviso('No se pudo. Revisa la conexión.'))
  }

  if (fuera && !saliendo) {
    const quien = creador === yo ? undefined : nombres[creador]
    return (
      <PaginaConVuelta
        titulo={nombre}
        volverA="Juntos"
        alCerrar={() => {
          alCerrar()
          misFamilias.olvidar()
        }}
      >
        <p role="status" className="arriba">
          Ya no estás en esta familia. Si quieres volver, díselo a{' '}
          {quien ? `${quien}, que la creó` : 'los tuyos'}.
        </p>
        {quien && (
          <EscribirleA
            otro={{ uid: creador, nombre: quien }}
            pide={`Me gustaría volver a «${nombre}», nuestra familia en Pradelo.`}
          />
        )}
      </PaginaConVuelta>
    )
  }

  return (
    <PaginaConVuelta
      titulo={nombre}
      nota={`${miembros.length} de ${MAX_FAMILIA} · código ${codigo}`}
      volverA="Juntos"
      alCerrar={alCerrar}
    >
      <OrarJuntos familia={familia} zonas={[...new Set(miembros.map(zonaDe))]} ahora={ahora} />
      <div className="lista corta grupo">
        <ChatDeGrupo com={`familia:${codigo}`} titulo={nombre} />
      </div>
      <section className="grupo">
        <Etiqueta como="h2">qué hora es para cada uno</Etiqueta>
        <ul className="lista [--spacing-margen:60px]">
          {miembros.map(uid => (
            <li key={uid} className="fila">
              <Cara uid={uid} nombre={nombres[uid] || 'Familiar'} />
              <span className="cosa">
                <b>
                  {nombres[uid] || 'Familiar'}
                  {uid === yo && ' (tú)'}
                </b>
                <small>{nombreDeZona(zonaDe(uid))}</small>
              </span>
              <span className="grid justify-items-end">
                <span className="acto">{horaEnZona(ahora.getTime(), zonaDe(uid))}</span>
                {yo === creador && uid !== yo && (
                  <ActoConPersona nombre={nombres[uid]} hacer={() => quitar(uid)}>
                    Quitar
                  </ActoConPersona>
                )}
              </span>
            </li>
          ))}
        </ul>
        <Boton ancho className="arriba" onClick={() => abrirEnlace(chatDeWhatsapp('', invitacionA(familia)))}>
          💬 Invitar
        </Boton>
      </section>
      {yo === creador && (
        <Quitados
          uids={quitados}
          dejarVolver={uid => dejarVolverAFamilia(familia, uid)}
          queLeToca={`tiene que entrar otra vez con el código ${codigo}.`}
        />
      )}
      <button type="button" className="palabra toque nota grupo" onClick={salir}>
        Salir de la familia
      </button>
    </PaginaConVuelta>
  )
}

function OrarJuntos({ familia, zonas, ahora }: { familia: Familia; zonas: string[]; ahora: Date }) {
  const { oracion } = familia
  const [hora, setHora] = useState(() => (oracion && enMiHora(oracion)) || '20:00')
  const [cambiando, setCambiando] = useState(false)
  const [guardando, setGuardando] = useState(false)

  async function guardar() {
    setGuardando(true)
    try {
      await ponerOracionFamiliar(familia, hora)
      setCambiando(false)
    } catch {
      mostrarAviso('No se pudo guardar. Revisa la conexión.')
    }
    setGuardando(false)
  }

  if (oracion && !cambiando) {
    const momento = momentoEnZona(oracion.hora, oracion.zona, ahora)
    return (
      <section className="arriba">
        <p className="etiqueta ahora">Orar juntos cada día</p>
        <ul className="mt-1 grid gap-1">
          {zonas.map(zona => (
            <li key={zona}>
              <b className="nombre">{horaEnZona(momento, zona)}</b> en {nombreDeZona(zona)}
            </li>
          ))}
        </ul>
        <button type="button" className="palabra toque" onClick={() => setCambiando(true)}>
          Cambiar la hora
        </button>
      </section>
    )
  }
  return (
    <section className="arriba">
      <p className="etiqueta ahora">Orar juntos cada día</p>
      <CampoHora hora={hora} alCambiar={setHora} />
      <p className="nota mt-2">La hora es la tuya ({nombreDeZona(miZona())}); cada uno la verá en la suya.</p>
      <Boton variante="fuerte" ancho className="arriba" deshabilitado={guardando} onClick={guardar}>
        Guardar
      </Boton>
      {oracion && (
        <Boton variante="fantasma" ancho onClick={() => setCambiando(false)}>
          Cancelar
        </Boton>
      )}
    </section>
  )
}

/** La puso quizá otro, en su reloj. */
const enMiHora = ({ hora, zona }: OracionFamiliar) => horaEnZona(momentoEnZona(hora, zona), miZona())

const invitacionA = ({
  nombre,
  codigo,
}: Familia) => `🏡 Te invito a «${nombre}» en Pradelo, para orar juntos aunque estemos lejos.

1. Descarga Pradelo: ${SITIO_DESCARGA}
2. Ve a Juntos → 👥 Hermanos → 🏡 Familia a distancia → «🔑 Tengo un código»
3. Escribe este código: *${codigo}*

Dios nos une. 💛`
