/*
 * Lists the reported and the deleted lesson comments and lets the viewer restore them, where that
 * is allowed, or purge them. The data comes from one question, `porMirar`, whose cases are
 * filtered by tab and drawn as one `Caso` each. A decision goes up from the `Caso` to `decidir`,
 * which asks the server through `moderar` and, only if that works, takes the case out of the
 * stored answer, so list and counts change without another read. `haciendo` belongs to the whole
 * panel, so one decision in progress disables the buttons of every case.
 */
import './panel.css'
import Check from 'lucide-react/icons/check'
import RefreshCw from 'lucide-react/icons/refresh-cw'
import Undo2 from 'lucide-react/icons/undo-2'
import { useState } from 'react'
import { sinConexion } from '../../nube/conexion.ts'
import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarPonerPorAtender } from '../../shell/estado/sesion.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Espera, Perdido, Vacio } from '../../shell/kit/estados.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { usarDosToques } from '../../shell/kit/usarDosToques.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { leerModeracion, moderar } from './escuelaSocial.ts'
import { sinCaso } from './lista.ts'
import { haceCuanto, nombreDeLeccion } from './textos.ts'
import { type CasoModeracion, CUENTA_NUEVA_DIAS, MOTIVOS, puedeVolver } from './tipos.ts'

const porMirar = pregunta(
  async () => {
    const datos = await leerModeracion()
    // No data has to become an error here; returned as it is, it would pass for a loaded answer
    // and the panel could not offer to try again.
    if (!datos) throw sinConexion()
    return datos
  },
  { dura: 2000 },
)

/**
 * These words go to `moderar` unchanged and also form the end of `haciendo`.
 */
type Accion = 'restaurar' | 'purgar'

/** Lo que se denunció y lo que se borró en los vídeos de la Escuela, para quien lleva Pradelo. */
export function PanelEscuela() {
  const { fase, valor, trayendo, perdida, repetir } = usarPregunta(porMirar)
  const [pestana, setPestana] = useState<'denunciados' | 'borrados'>('denunciados')
  const [haciendo, setHaciendo] = useState('')
  const [fallo, setFallo] = useState('')
  // Undefined until there is an answer; afterwards it follows the stored count, so it drops as
  // cases are decided.
  usarPonerPorAtender('escuela', valor?.denunciados)

  // Both sides are booleans: the `borrados` tab takes the cases in state `borrado` and the other
  // tab takes the rest, so visible and hidden ones appear together. Without data this stays
  // undefined, not empty, which keeps the "nothing here" message away while loading.
  const seVen = valor?.casos.filter(({ estado }) => (estado === 'borrado') === (pestana === 'borrados'))
  // A count of 0 becomes an empty string, so the tab shows its name with no number.
  const cuantos = (cual: typeof pestana) => valor?.[cual] || ''

  async function decidir(caso: CasoModeracion, accion: Accion) {
    setFallo('')
    // Names the case and the action at once: purging comment 7 of lesson 1.1 gives `1.1:7:purgar`.
    // `seHace` builds the same string to find the one button that shows `…`.
    setHaciendo(claveDe(caso) + accion)
    const hecho = await moderar(caso.l, caso.id, accion)
    setHaciendo('')
    darTacto(!hecho.ok ? 'aviso' : accion === 'restaurar' ? 'exito' : 'suave')
    if (!hecho.ok) return setFallo(hecho.porque)
    // Read again after the wait, because the `valor` of the render dates from the tap. A list
    // built from that one could bring back a case that a refresh or another decision had already
    // removed.
    const { valor } = porMirar.sabida().carga
    if (valor) porMirar.poner(sinCaso(valor, caso))
  }

  return (
    <>
      <header className="mt-5 flex items-center justify-between gap-3">
        <h2 className="nombre">Comentarios de la Escuela</h2>
        <button
          type="button"
          className="solo toque"
          aria-label="Actualizar la lista"
          disabled={trayendo}
          onClick={repetir}
        >
          <RefreshCw className={trayendo ? 'animate-spin' : undefined} />
        </button>
      </header>
      <p className="nota mt-1">
        Lo que los hermanos <b className="text-texto">denunciaron</b> y lo que un moderador{' '}
        <b className="text-texto">borró</b> en los vídeos de la Escuela. Con 3 denuncias, un comentario se
        esconde solo hasta que lo mires. Las de cuentas con menos de {CUENTA_NUEVA_DIAS} días no cuentan para
        eso, y lo que escribes tú no se esconde solo.
      </p>
      <p className="nota mt-2">🔒 Sólo tú ves esto. Nunca se dice quién denunció.</p>
      <div className="arriba">
        <Opciones
          nombre="Qué ver"
          valor={pestana}
          alElegir={setPestana}
          opciones={[
            { valor: 'denunciados', texto: `🚩 Denunciados ${cuantos('denunciados')}` },
            { valor: 'borrados', texto: `🗑 Borrados ${cuantos('borrados')}` },
          ]}
        />
      </div>
      {fallo && <Perdido>{fallo}</Perdido>}
      {fase === 'cargando' && <Espera />}
      {(fase === 'fallo' || perdida) && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          El portero no contesta ahora. Vuelve a mirar en un rato.
        </Perdido>
      )}
      {seVen?.length === 0 && (
        <Vacio>
          <span className="cosa">
            <b>{pestana === 'borrados' ? 'Nada borrado por revisar' : 'Ninguna denuncia pendiente'}</b>
            {valor?.casos.length === 0 && <small>Todo en paz en los comentarios de la Escuela.</small>}
          </span>
        </Vacio>
      )}
      {seVen?.map(caso => (
        <Caso key={claveDe(caso)} caso={caso} haciendo={haciendo} decidir={accion => decidir(caso, accion)} />
      ))}
    </>
  )
}

/**
 * The lesson is part of the key, so equal comment ids in two lessons do not collide, neither as
 * React keys nor in `haciendo`.
 */
const claveDe = ({ l, id }: CasoModeracion) => `${l}:${id}:`
const ARMADO_MS = 3500

interface PropsCaso {
  caso: CasoModeracion
  /** Lo que se está decidiendo, de éste o de otro. */
  haciendo: string
  decidir: (accion: Accion) => void
}

/** Ninguna de las dos respuestas va en oro, y borrar pide dos toques. */
function Caso({ caso, haciendo, decidir }: PropsCaso) {
  const { l, padre, estado, nombre, en, texto, denuncias, motivos, borradoPor } = caso
  // Purging is reached only through `tocar`: the first tap arms the button and changes its label,
  // the second calls `decidir`. Restoring goes straight through with one tap.
  const { armado, tocar } = usarDosToques(() => decidir('purgar'), ARMADO_MS)
  const seHace = (accion: Accion) => haciendo === claveDe(caso) + accion
  // True for a decision on another case too. `haciendo` holds a single string, so a second
  // decision would overwrite the first.
  const ocupado = haciendo !== ''
  return (
    <article className="caso-escuela" aria-label={nombre}>
      <p className="nota">
        {[`🎓 ${nombreDeLeccion(l)}`, padre && 'Respuesta', comoEsta(caso)].filter(Boolean).join(' · ')}
      </p>
      <blockquote className="gente whitespace-pre-wrap wrap-anywhere">{texto}</blockquote>
      <p className="nota">
        {nombre} · {haceCuanto(en)}
      </p>
      {denuncias > 0 && (
        <>
          <p className="cuantas">
            🚩 {denuncias} {denuncias === 1 ? 'denuncia' : 'denuncias'}
          </p>
          <ul className="nota">
            {motivos.map(({ motivo, detalle, en }) => (
              <li key={`${en} ${motivo} ${detalle}`}>
                {nombreDelMotivo(motivo)}
                {detalle && `: «${detalle}»`} · {haceCuanto(en)}
              </li>
            ))}
          </ul>
        </>
      )}
      <div className="dos">
        {puedeVolver(borradoPor) && (
          <Boton deshabilitado={ocupado} onClick={() => decidir('restaurar')}>
            {seHace('restaurar') ? (
              '…'
            ) : estado === 'visible' ? (
              <>
                <Check /> Dejarlo
              </>
            ) : (
              <>
                <Undo2 /> Restaurar
              </>
            )}
          </Boton>
        )}
        <Boton
          variante={armado ? 'borra' : 'fallo'}
          deshabilitado={ocupado}
          onClick={evento => {
            // Only the arming tap is felt here; the confirming one gets its feedback from
            // `decidir` once the answer is in.
            if (!armado) darTacto('suave')
            tocar(evento)
          }}
        >
          {seHace('purgar') ? '…' : armado ? '¿Seguro? Toca otra vez' : 'Borrar del todo'}
        </Boton>
      </div>
    </article>
  )
}

function comoEsta({ estado, borradoPor }: CasoModeracion): string {
  if (estado === 'visible') return '👁 Visible'
  if (estado === 'oculto') return '🙈 Oculto'
  // Reached only when the state is neither visible nor hidden. A deletion with no `borradoPor` is
  // put down to a moderator.
  return `🗑 ${LO_BORRO[borradoPor ?? 'modera']}`
}

/**
 * The keys are the values `borradoPor` can take; a new one needs its text here, since only a
 * missing value has a fallback.
 */
const LO_BORRO = {
  tu: 'Borrado por ti',
  autor: 'Borrado por quien lo escribió',
  modera: 'Borrado por un moderador',
  hilo: 'Se fue con su hilo',
}

/**
 * Anything not listed in `MOTIVOS` reads `Sin motivo`, so a report without a chosen reason still
 * gets its line.
 */
function nombreDelMotivo(motivo: string): string {
  const este = MOTIVOS.find(({ clave }) => clave === motivo)
  return este ? `${este.emoji} ${este.texto}` : 'Sin motivo'
}
