/*
 * Builds the home screen of the school around a single calculation, loDeHoy, made from the index,
 * the progress and today's date. Its result decides between the lesson card and the closing
 * message, and also feeds the streak and the review row. The module of the pending lesson becomes
 * the current one, which sets the level in the header, the highlighted module in the strip and the
 * group of seals. The sections read progress without changing it; taps leave through irA. The only
 * state kept here is the image that failed to load.
 */
import './inicio.css'
import ChevronRight from 'lucide-react/icons/chevron-right'
import Play from 'lucide-react/icons/play'
import Repeat from 'lucide-react/icons/repeat'
import { useState } from 'react'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { Anillo } from '../../shell/kit/avance.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Horizonte, Vela } from '../../shell/kit/luz.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { Subpantalla } from '../../shell/pantallas/Subpantalla.tsx'
import { enOrden } from '../contenido/cargar.ts'
import type { ModuloDelIndice } from '../contenido/formas.ts'
import type { PropsVista } from '../pantalla/props.ts'
import { irA } from '../pantalla/vista.ts'
import { Lacre } from '../piezas/Lacre.tsx'
import { LlamaModulo } from '../piezas/LlamaModulo.tsx'
import { esLaborable, hoyCuenta } from '../progreso/racha.ts'
import { MAX_NUEVAS_AL_DIA } from '../progreso/reglas.ts'
import { cuandoVuelven, deQueVa, hechasDe, type LoDeHoy, loDeHoy, vuelven } from './deHoy.ts'
import { Seguidos } from './Seguidos.tsx'

interface Props extends PropsVista {
  volverA: string
  onVolver: () => void
}

/** La lección de hoy es la única luz: lo demás son renglones. */
export function InicioEscuela({ volverA, onVolver, nombre: _, ...escuela }: Props) {
  // nombre is taken out in the parameters, so what is left in escuela has the shape of Datos and
  // can be spread into the sections below.
  const { indice, progreso, hoy } = escuela
  const toca = loDeHoy(indice, progreso, hoy)
  // With no lesson pending, the first module stands in as the current one. This needs at least one
  // module in the index, because the lines below read its fields directly.
  const actual = toca.leccion?.modulo ?? indice.modulos[0]
  // The level is matched by number, with the first level as fallback, so the header has something
  // to show even if no level carries that number.
  const nivel = indice.niveles.find(({ n }) => n === actual.nivel) ?? indice.niveles[0]
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  // Counted once and used for the flame, the visible text and the aria-label, so the three cannot
  // disagree.
  const hechas = hechasDe(actual, progreso)
  return (
    <Subpantalla volverA={volverA} onVolver={onVolver}>
      <header className="cabeza-escuela">
        <div>
          <p className="etiqueta">
            Nivel {nivel.n} · {nivel.titulo}
          </p>
          <h1 className="titulo">Escuela</h1>
        </div>
        <p className="nota">
          Una lección al día,
          <br />
          de lunes a viernes
        </p>
      </header>
      <Modulos {...escuela} actual={actual} />
      {toca.leccion ? <DeHoy toca={toca} leccion={toca.leccion} /> : <TodoHecho {...escuela} />}
      <Seguidos racha={toca.racha} hoyCuenta={hoyCuenta(progreso, hoy)} />
      <div className="lista avances-escuela grupo">
        <Fila
          margen={<LlamaModulo hechas={hechas} lecciones={actual.lecciones.length} />}
          nombre={`${hechas}/${actual.lecciones.length} lecciones`}
          detalle={`Módulo ${actual.n} · ${actual.titulo}`}
          aria-label={`Tu avance: ${hechas} de ${actual.lecciones.length} lecciones del módulo ${actual.n}`}
          onClick={() => irA({ tipo: 'modulo', n: actual.n })}
        />
        <Repaso {...escuela} cuantas={toca.porRepasar} />
      </div>
      <Sellos {...escuela} nivel={nivel.n} />
      {esDueno && (
        <div className="lista corta grupo">
          <Fila
            nombre="🌱 Método SEMILLA"
            detalle="Taller a prueba: compartir a Cristo en una conversación"
            acto={<ChevronRight className="flecha" />}
            onClick={() => irA({ tipo: 'taller' })}
          />
        </div>
      )}
      <Temario {...escuela} />
    </Subpantalla>
  )
}

type Datos = Omit<PropsVista, 'nombre'>
const publicado = ({ lecciones }: ModuloDelIndice) => lecciones.some(({ lista }) => lista)

/**
 * Strip of modules. A sealed module shows its seal; otherwise a ring shows the share of lessons
 * done, so 3 of 6 gives 0.5. Unpublished modules look dimmed but can still be opened. The current
 * one is found by object identity, so actual must be the very object held in indice.modulos: an
 * equal copy would get neither the highlight nor the scroll.
 */
function Modulos({ indice, progreso, actual }: Datos & { actual: ModuloDelIndice }) {
  return (
    <nav className="modulos-escuela" data-desliza aria-label="Módulos de la Escuela">
      {indice.modulos.map(modulo => (
        <button
          key={modulo.n}
          type="button"
          className={publicado(modulo) ? 'toque' : 'toque aun-no'}
          aria-current={modulo === actual || undefined}
          aria-label={`Módulo ${modulo.n}: ${modulo.titulo}${publicado(modulo) ? '' : ' (muy pronto)'}`}
          ref={modulo === actual ? traerALaVista : undefined}
          onClick={() => irA({ tipo: 'modulo', n: modulo.n })}
        >
          {progreso.sellos[modulo.n] ? (
            <Lacre signo={modulo.emoji} />
          ) : (
            <Anillo parte={hechasDe(modulo, progreso) / modulo.lecciones.length}>
              <span className="signo">{modulo.emoji}</span>
            </Anillo>
          )}
          <span>{modulo.titulo}</span>
        </button>
      ))}
    </nav>
  )
}

/** En la tira caben cuatro: el de ahora, con el de antes a la vista. */
function traerALaVista(modulo: HTMLElement | null) {
  // React passes null when the button goes away, hence the optional chaining. Taking off one
  // button width plus 16 leaves the previous module in view: offset 288 and width 80 scroll to
  // 192. For the first module the result is negative and the browser clamps it to 0. Being defined
  // outside the component, this ref keeps its identity, so ordinary re-renders do not run it again
  // and undo the reader's own scrolling.
  const tira = modulo?.parentElement
  if (tira) tira.scrollLeft = modulo.offsetLeft - modulo.offsetWidth - 16
}

/**
 * Card for the next lesson, in two forms: one to start it now, or a notice that it opens tomorrow
 * when today's quota is used up.
 */
function DeHoy({ toca, leccion }: { toca: LoDeHoy; leccion: NonNullable<LoDeHoy['leccion']> }) {
  const { id, titulo, imagen } = leccion
  // Sin red, la que no llegó a verse no está.
  const [perdida, setPerdida] = useState<string>()
  // The failed address is stored rather than a yes or no, so a later lesson with a different image
  // still gets its try. Without a usable image the candle takes its place and the con-cuadro class
  // is dropped.
  const seVe = imagen !== undefined && imagen !== perdida
  // The lesson is still named here, but with no button, so this card offers no way to go past the
  // daily limit. The return comes after useState because hooks must run in the same order on each
  // render.
  if (!toca.cabe) {
    return (
      <section className="ganado" aria-label="Lección de hoy">
        <Horizonte encendido />
        <p className="etiqueta vivo">Hoy ya hiciste {MAX_NUEVAS_AL_DIA} lecciones. ¡Bien hecho!</p>
        <p className="mt-2">La siguiente se abre mañana: así se aprende mejor, sin tragar.</p>
        <p className="etiqueta arriba">Mañana · {id}</p>
        <h2 className="titulo">{titulo}</h2>
        <p className="nota">{deQueVa(leccion)}</p>
      </section>
    )
  }
  return (
    <section className={seVe ? 'turno apagado con-cuadro' : 'turno apagado'} aria-label="Lección de hoy">
      <p className="etiqueta ahora">Lección de hoy · {id}</p>
      <h2 className="nombre">{titulo}</h2>
      <p className="nota">{deQueVa(leccion)}</p>
      {seVe ? <img className="cuadro" src={imagen} alt="" onError={() => setPerdida(imagen)} /> : <Vela />}
      <Boton
        variante="fuerte"
        onClick={() => {
          darTacto('suave')
          irA({ tipo: 'leccion', id })
        }}
      >
        <Play /> Empezar
      </Boton>
    </section>
  )
}

/**
 * Shown when no lesson is pending. The message names the first module not marked listo, or says
 * the lessons remain open when there is none.
 */
function TodoHecho({ indice, progreso }: Datos) {
  const falta = indice.modulos.find(({ listo }) => !listo)
  // Last in course order, not the most recently done. It is undefined when nothing has been done,
  // and then the button is left out.
  const ultima = enOrden(indice).findLast(({ id }) => progreso.hechas[id])
  return (
    <section className="ganado" aria-label="Lección de hoy">
      <Horizonte encendido />
      <h2 className="nombre">¡Terminaste todo lo publicado!</h2>
      <p className="mt-2">
        {falta
          ? `Muy pronto, el módulo ${falta.n}. Mientras tanto, el repaso mantiene viva la Palabra.`
          : 'El repaso mantiene viva la Palabra, y cada lección sigue aquí para volver a ella.'}
      </p>
      {ultima && (
        <Boton ancho className="arriba" onClick={() => irA({ tipo: 'leccion', id: ultima.id })}>
          Volver a ver la {ultima.id}
        </Boton>
      )}
    </section>
  )
}

/**
 * With nothing to review, the row loses both its action and its click handler, and the detail
 * tells when reviews come back instead of how many are waiting. On non-working days the name
 * changes, since review is what those days are for.
 */
function Repaso({ progreso, hoy, cuantas }: Datos & { cuantas: number }) {
  return (
    <Fila
      margen={<Repeat />}
      nombre={esLaborable(hoy) ? 'Repaso de hoy' : 'Hoy toca repaso'}
      detalle={cuantas > 0 ? vuelven(cuantas) : cuandoVuelven(progreso, hoy)}
      acto={cuantas > 0 && 'Repasar'}
      onClick={cuantas > 0 ? () => irA({ tipo: 'repaso' }) : undefined}
    />
  )
}

/**
 * Seals of the current level only, with a count such as "1 de 3". Both the count and the buttons
 * look up progreso.sellos by module number.
 */
function Sellos({ indice, progreso, nivel }: Datos & { nivel: number }) {
  const modulos = indice.modulos.filter(modulo => modulo.nivel === nivel)
  const ganados = modulos.filter(({ n }) => progreso.sellos[n]).length
  return (
    <section className="grupo">
      <p className="flex items-baseline justify-between gap-3">
        <span className="etiqueta">Sellos del nivel {nivel}</span>
        <span className="nota">
          {ganados} de {modulos.length}
        </span>
      </p>
      <div className="flex gap-5 py-3">
        {modulos.map(({ n, emoji, titulo }) => {
          // The same flag picks the label, the look of the seal and the destination: the seal's
          // screen if it was won, the module's if not.
          const ganado = Boolean(progreso.sellos[n])
          return (
            <button
              key={n}
              type="button"
              className="toque"
              aria-label={`${titulo}: ${ganado ? 'sello ganado, ver el certificado' : 'sin sello todavía'}`}
              onClick={() => irA({ tipo: ganado ? 'sello' : 'modulo', n })}
            >
              <Lacre signo={emoji} ganado={ganado} />
            </button>
          )
        })}
      </div>
      <p className="nota">Cada sello trae su certificado para compartir en tu Estado.</p>
    </section>
  )
}

/**
 * Full course list by level. Modules are joined to their level by number, so one whose nivel
 * matches no level would be missing here, though still present in the strip. Unpublished modules
 * show their lesson total in place of progress.
 */
function Temario({ indice, progreso }: Datos) {
  return (
    <section className="grupo" aria-label="Temario">
      <h2 className="titulo">Temario · {enOrden(indice).length} lecciones</h2>
      {indice.niveles.map(({ n, titulo }) => (
        <div key={n} className="pt-5">
          <h3 className="etiqueta">
            Nivel {n} · {titulo}
          </h3>
          <div className="lista corta">
            {indice.modulos
              .filter(({ nivel }) => nivel === n)
              .map(modulo => (
                <Fila
                  key={modulo.n}
                  margen={<span className="signo">{modulo.emoji}</span>}
                  nombre={`${modulo.n} · ${modulo.titulo}`}
                  detalle={
                    publicado(modulo)
                      ? `${hechasDe(modulo, progreso)} de ${modulo.lecciones.length} lecciones`
                      : `${modulo.lecciones.length} lecciones · muy pronto`
                  }
                  onClick={() => irA({ tipo: 'modulo', n: modulo.n })}
                />
              ))}
          </div>
        </div>
      ))}
    </section>
  )
}
