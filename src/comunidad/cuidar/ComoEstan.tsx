/*
 * Loads attendance and the matters waiting elsewhere in one go, and turns attendance into a
 * summary for the leader. `Gente` shows that summary: one person to write to first, then the
 * others in groups. `Ademas` shows what is pending in cells and prayer requests. Messages sent
 * from the card or from a profile opened in `Gente` are recorded with `apuntarEscrito`, and
 * `yaSeLeEscribio` reads that record when choosing who comes first.
 */
import './cuidar.css'
import ChevronRight from 'lucide-react/icons/chevron-right'
import { useState } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { PerfilDeHermano } from '../../personas/actividad/PerfilDeHermano.tsx'
import { type FilaAsistencia, listarAsistencia } from '../../personas/asistencia/asistencia.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { Escribirle } from '../../personas/privados/Escribirle.tsx'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { elegirSeccion } from '../juntos/seccion.ts'
import { mensajeQueBuenoVerte, mensajeTeExtranamos } from '../juntos/seguimiento.ts'
import { apuntarEscrito, yaSeLeEscribio } from './aQuienEscribir.ts'
import { comoSeLlama } from './informe.ts'
import { type LoQueEspera, loQueEspera } from './loQueEspera.ts'
import { type Resumen, resumenDelLider } from './resumen.ts'

/**
 * Rows a group shows before it is unfolded. With 9 people, 6 are listed and the button says "Ver
 * los 9"; with exactly 6 there is no button.
 */
const SE_VEN = 6

/** Cómo está la gente del devocional, y a quién escribirle hoy: una persona primero, y las demás debajo. */
export function ComoEstan({ onCerrar }: { onCerrar: () => void }) {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  // Both reads run at once and succeed or fail together: if either rejects, the load rejects, so
  // the summary is not shown without the pending matters. "Reintentar" repeats both.
  const { fase, valor, repetir } = usarCarga(async () => {
    const [asistencia, espera] = await Promise.all([listarAsistencia(), loQueEspera()])
    // The day is worked out inside the load, so a retry after midnight counts from the new day.
    // `yo` goes into the summary and is also the dependency, so changing account loads again.
    return { ...resumenDelLider(asistencia, claveDeFecha(new Date()), yo), espera }
  }, [yo])
  return (
    <PaginaConVuelta titulo="Cómo está tu gente" volverA="Juntos" alCerrar={onCerrar}>
      {fase === 'cargando' && <Espera>Mirando cómo está tu gente…</Espera>}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>No se pudo cargar.</Perdido>
      )}
      {valor && <Gente {...valor} />}
      {valor && <Ademas {...valor.espera} onCerrar={onCerrar} />}
    </PaginaConVuelta>
  )
}

/**
 * Who comes first is decided on each render, not stored. A mark left by `alEnviar` therefore
 * counts from the next render, such as the one caused by closing the sheet, and the card can then
 * move on to the next person.
 */
function Gente({ apagandose, intermitentes, tira, hoy, ayer, promedio, total }: Resumen) {
  // The message is composed when the profile is opened, because the two groups use different
  // texts. Both fields are spread into `PerfilDeHermano`.
  const [abierto, setAbierto] = useState<{ uid: string; mensaje: string }>()
  // Writing directly from the card keeps the whole row, since the sheet needs the uid, the shown
  // name and the name for the message.
  const [escribirA, setEscribirA] = useState<FilaAsistencia>()
  // A quien ya se le escribió estos días no se le pone delante.
  const primero = apagandose.find(({ quien }) => !yaSeLeEscribio(quien.uid))
  // Compares by identity, which works because `primero` comes from this same array. People already
  // written to stay here: with A written to and B and C not, B goes first and A and C remain. If
  // all three were written to, `primero` is undefined and all three remain, which is how the text
  // below tells "everyone written to" from "nobody missing".
  const demas = apagandose.filter(otro => otro !== primero)
  // Sits after the hooks, which have to run in the same order on every render.
  if (total === 0) return <p className="arriba">Todavía no ha venido nadie al devocional.</p>
  const escribir = ({ uid, nombre }: FilaAsistencia, mensaje: (nombre: string) => string) =>
    setAbierto({ uid, mensaje: mensaje(nombre) })

  return (
    <>
      <p className="nota">
        Hoy vinieron {hoy} · ayer {ayer} · {promedio} por día. De {total} hermanos que han venido alguna vez.
      </p>
      {primero ? (
        <section className="arriba">
          <p className="etiqueta ahora">Escríbele hoy</p>
          <h2 className="nombre">
            {primerNombre(comoSeLlama(primero.quien))} lleva {primero.hace} días sin venir
          </h2>
          <Dias tira={tira} vino={primero.quien.dias} grande />
          <blockquote className="carta">{mensajeTeExtranamos(primero.quien.nombre)}</blockquote>
          <div className="con-palabra">
            <Boton variante="fuerte" onClick={() => setEscribirA(primero.quien)}>
              Escribirle
            </Boton>
            <Boton variante="fantasma" onClick={() => escribir(primero.quien, mensajeTeExtranamos)}>
              Su perfil
            </Boton>
          </div>
        </section>
      ) : (
        // Quien falta desde hace meses no sale aquí.
        <p className="arriba">
          {demas.length > 0
            ? 'Ya les escribiste a todos los que faltan.'
            : 'Nadie ha dejado de venir estas semanas. Gloria a Dios.'}
        </p>
      )}
      <Grupo
        nombre={primero ? 'también se están apagando' : 'se están apagando'}
        tira={tira}
        gente={demas.map(({ quien, hace }) => ({ quien, detalle: `${hace} días` }))}
        alTocar={quien => escribir(quien, mensajeTeExtranamos)}
      />
      <Grupo
        nombre="vienen a saltos"
        tira={tira}
        gente={intermitentes.map(({ quien, vino, de }) => ({ quien, detalle: `${vino} de ${de}` }))}
        alTocar={quien => escribir(quien, mensajeQueBuenoVerte)}
      />
      {escribirA && (
        <Escribirle
          otro={{ uid: escribirA.uid, nombre: comoSeLlama(escribirA) }}
          mensaje={mensajeTeExtranamos(escribirA.nombre)}
          alEnviar={() => apuntarEscrito(escribirA.uid)}
          onCerrar={() => setEscribirA(undefined)}
        />
      )}
      {abierto && (
        <PerfilDeHermano
          {...abierto}
          alEnviar={() => apuntarEscrito(abierto.uid)}
          onCerrar={() => setAbierto(undefined)}
        />
      )}
    </>
  )
}

/** Lo que espera en otros sitios: las células y las peticiones de oración. */
function Ademas({ delicadas, porAprobar, celulas, onCerrar }: LoQueEspera & { onCerrar: () => void }) {
  // The uid of the open profile, or undefined when none is open. Unlike in `Gente`, the profile
  // opens without a prepared message.
  const [perfil, setPerfil] = useState<string>()
  // A count of zero leaves `false`, which the filter drops. With 1 delicate and 3 to approve, the
  // row reads "1 petición delicada · 3 por aprobar"; with both at zero the list is empty and the
  // section is not drawn.
  const peticiones = [
    delicadas > 0 && (delicadas === 1 ? '1 petición delicada' : `${delicadas} peticiones delicadas`),
    porAprobar > 0 && `${porAprobar} por aprobar`,
  ].filter(Boolean)
  // The section is chosen before closing, so it is already set when this page goes away.
  function irAOracion() {
    elegirSeccion('oracion')
    onCerrar()
  }
  // Row keys join cell and uid, so somebody listed by two cells gets two distinct rows.
  return (
    <>
      {celulas.length > 0 && (
        <section className="grupo">
          <Etiqueta como="h2">en las células</Etiqueta>
          <div className="lista [--spacing-margen:60px]">
            {celulas.map(({ uid, nombre, celula, detalle }) => (
              <Fila
                key={celula + uid}
                margen={<Cara uid={uid} nombre={nombre} apagada />}
                nombre={nombre}
                detalle={`${celula}: ${detalle}`}
                onClick={() => setPerfil(uid)}
              />
            ))}
          </div>
        </section>
      )}
      {peticiones.length > 0 && (
        <section className="grupo lista corta">
          <Fila
            nombre="🙏 Peticiones de oración"
            detalle={peticiones.join(' · ')}
            acto={<ChevronRight className="flecha" />}
            onClick={irAOracion}
          />
        </section>
      )}
      {perfil && <PerfilDeHermano uid={perfil} onCerrar={() => setPerfil(undefined)} />}
    </>
  )
}

/**
 * `detalle` arrives already worded, so the same group serves both "5 días" and "3 de 7". `tira`
 * holds the day keys that every row draws, which keeps the strips comparable.
 */
interface PropsGrupo {
  nombre: string
  tira: string[]
  gente: { quien: FilaAsistencia; detalle: string }[]
  alTocar: (quien: FilaAsistencia) => void
}

function Grupo({ nombre, tira, gente, alTocar }: PropsGrupo) {
  // Declared before the early return for an empty group, so the hook also runs when there is
  // nobody to show. When true, `slice` gets an undefined end and returns the full list.
  const [todos, setTodos] = useState(false)
  if (gente.length === 0) return null
  return (
    <section className="grupo">
      <Etiqueta como="h2">{nombre}</Etiqueta>
      <div className="lista [--spacing-margen:60px]">
        {gente.slice(0, todos ? undefined : SE_VEN).map(({ quien, detalle }) => (
          <button key={quien.uid} type="button" className="fila toque" onClick={() => alTocar(quien)}>
            <span className="margen">
              <Cara uid={quien.uid} nombre={quien.nombre} apagada />
            </span>
            <span className="cosa">
              <span className="oculto">Ver el perfil de </span>
              <b>{comoSeLlama(quien)}</b>
              <Dias tira={tira} vino={quien.dias} />
            </span>
            <span className="acto nota">{detalle}</span>
          </button>
        ))}
      </div>
      {gente.length > SE_VEN && (
        <button type="button" className="palabra toque" onClick={() => setTodos(!todos)}>
          {todos ? 'Ver menos' : `Ver los ${gente.length}`}
        </button>
      )}
    </section>
  )
}

/**
 * Draws one mark per day of `tira`, in its order, filled when that day is in `vino`. The marks
 * carry no text, so the label says the same in words.
 */
function Dias({ tira, vino, grande }: { tira: string[]; vino: string[]; grande?: boolean }) {
  // Counts over `tira`, not `vino`, so attendance outside the strip is left out. With a strip of 7
  // days and 5 attended, 2 of them within it, the label says 2 of 7.
  const veces = tira.filter(dia => vino.includes(dia)).length
  return (
    <span
      className={grande ? 'asistio grande' : 'asistio'}
      role="img"
      aria-label={`Vino ${veces} de los últimos ${tira.length} días`}
    >
      {tira.map(dia => (
        <i key={dia} className={vino.includes(dia) ? 'si' : undefined} />
      ))}
    </span>
  )
}
