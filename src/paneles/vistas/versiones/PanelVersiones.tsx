/*
 * Gathers the members' versions, the current version and the state of the reminder in one query,
 * and lays out the panel from that single snapshot. The members are judged once with miembrosDe,
 * and the result feeds the breakdown, the reminder block and the list. Without a current version
 * nobody can be judged, so the breakdown and the reminder are left out while the count by version
 * and the list remain.
 */
import '../vistas.css'
import type { CSSProperties } from 'react'
import { recordarActualizar } from '../../../mantenimiento/buzon/buzon.ts'
import { todasLasVersiones, ultimaVersion } from '../../../mantenimiento/miembros/versiones.ts'
import { pregunta, usarPregunta } from '../../../shell/cargar/pregunta.ts'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../../shell/kit/estados.tsx'
import { haceCuantoAbrio } from '../../cifras/hace.ts'
import { PRUEBA_PLAY } from '../../cifras/pruebaPlay.ts'
import { COLOR_TONO } from '../../pantalla/bloques/Marca.tsx'
import { atrasado, ESTADOS_APP, type Miembro, miembrosDe, ORDEN_ESTADOS, porVersion } from './estados.ts'
import { ListaDeMiembros } from './ListaDeMiembros.tsx'
import { QueActualicen, type SinRecordatorio } from './QueActualicen.tsx'
import { TarjetaPruebaPlay } from './TarjetaPruebaPlay.tsx'

const lasVersiones = pregunta(
  async () => {
    // The three run at once, but only the first can make the whole query fail. A missing current
    // version becomes null, and a failed reminder becomes an object with, at most, its reason.
    // Object(...) turns an absent cause into {}, so reading porque from it gives undefined instead
    // of throwing.
    const [todas, vigente, recordatorio] = await Promise.all([
      todasLasVersiones(),
      ultimaVersion().catch(() => null),
      recordarActualizar().catch((fallo: Error): SinRecordatorio => ({ porque: Object(fallo.cause).porque })),
    ])
    // The time is taken after the answers are in, and is what the 'Comprobado' line counts from.
    return { todas, vigente, recordatorio, en: Date.now() }
  },
  { dura: 1000 },
)

/** Con qué versión va cada uno, y cómo decírselo a quien le falta la última. */
export function PanelVersiones() {
  const { valor, trayendo, perdida, repetir } = usarPregunta(lasVersiones)
  // This clock can lag behind a check that has just finished. Math.max(en, ahora) below then uses
  // en itself, so the elapsed time is never negative.
  const ahora = usarMinuto(Number)
  // The notice carries its own retry button only when there is no data, because otherwise the
  // 'Comprobar ahora' button is already on screen.
  const fallo = perdida && (
    <Perdido accion={valor ? undefined : { texto: 'Comprobar otra vez', hacer: repetir }}>
      No se pudo leer. Revisa la conexión y vuelve a comprobar.
    </Perdido>
  )
  // A failure with earlier data doesn't reach this return: the old data stays and the notice goes
  // under the heading.
  if (!valor) return <div className="mt-5">{fallo || <Espera>Comprobando versiones</Espera>}</div>

  const { todas, vigente, recordatorio, en } = valor
  const gente = miembrosDe(todas, vigente)
  // The same test the list uses for 'Por actualizar', so both count the same people.
  const faltan = gente.filter(atrasado)
  return (
    <>
      <section className="mt-5">
        <Etiqueta>Última versión</Etiqueta>
        <h2 className="nombre mb-2">
          {vigente?.version ?? '—'}{' '}
          {!!vigente?.apk && <small className="text-fila text-tenue">APK {vigente.apk}</small>}
        </h2>
        {!vigente && <p>No se sabe cuál es la última versión.</p>}
        <div className="nota flex items-center justify-between gap-4">
          Comprobado {haceCuantoAbrio(en, Math.max(en, ahora))}
          <button
            type="button"
            className="palabra toque text-texto"
            aria-disabled={trayendo || undefined}
            onClick={repetir}
          >
            {trayendo ? 'Comprobando…' : 'Comprobar ahora'}
          </button>
        </div>
        {fallo}
      </section>
      {vigente && <Reparto gente={gente} />}
      <ul className="nota mt-2 flex flex-wrap gap-x-5">
        {porVersion(todas).map(([version, cuantos]) => (
          <li key={version} className={version === vigente?.version ? 'vivo' : undefined}>
            {version || '¿?'} · {cuantos}
          </li>
        ))}
      </ul>
      {PRUEBA_PLAY && <TarjetaPruebaPlay todas={todas} prueba={PRUEBA_PLAY} />}
      {vigente && faltan.length > 0 && (
        <QueActualicen
          faltan={faltan}
          version={vigente.version}
          recordatorio={recordatorio}
          alRecordar={repetir}
        />
      )}
      <ListaDeMiembros gente={gente} vigente={vigente} />
    </>
  )
}

/** Cuántos hay en cada estado, de un vistazo. */
function Reparto({ gente }: { gente: Miembro[] }) {
  // States nobody is in are kept with 0, so the legend has the same entries in the same order each
  // time.
  const estados = ORDEN_ESTADOS.map(id => ({
    id,
    ...ESTADOS_APP[id],
    cuantos: gente.filter(({ estado }) => estado === id).length,
  }))
  // The bar skips the zeros and passes each count to the styles as --n. It is hidden from screen
  // readers because the dl below gives the same figures as text.
  return (
    <div className="estados-app">
      <div aria-hidden="true">
        {estados.map(
          ({ id, tono, cuantos }) =>
            cuantos > 0 && (
              <i
                key={id}
                data-falta={id}
                className={COLOR_TONO[tono]}
                style={{ '--n': cuantos } as CSSProperties}
              />
            ),
        )}
      </div>
      <dl>
        {estados.map(({ id, tono, texto, cuantos }) => (
          <div key={id} data-falta={id} className={COLOR_TONO[tono]}>
            <dt>
              <span className="text-texto">{texto}</span>
            </dt>
            <dd>{cuantos}</dd>
          </div>
        ))}
      </dl>
    </div>
  )
}
