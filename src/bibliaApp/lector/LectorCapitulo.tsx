/*
 * Puts one Bible chapter on screen and holds the state its parts share: the chosen verses, whether
 * a note is open, and its draft. The text comes from usarCapitulo; until it arrives, the title
 * stands above a waiting or failure message. Taps in TextoCapitulo change the selection, which in
 * turn holds back page turning, swaps the voice player for the action bar and tells the parent
 * that the reader is busy. Emptying the selection undoes all of that.
 */
import { type CSSProperties, type ReactNode, useEffect, useRef, useState } from 'react'
import type { DatosBiblia } from '../../documento/tipos.ts'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { usarAjustesLectura } from '../aspecto/ajustes.ts'
import { interlineadoDe, medidaDeLetra, usarLetraBiblia } from '../aspecto/letra.ts'
import { guardarPosicion } from '../citas/posicion.ts'
import { contarLecturaBiblica } from '../lecturaBiblica.ts'
import { nombreDeCapitulo, porCodigo } from '../libros.ts'
import { marcasDelCapitulo } from '../marcas/marcas.ts'
import { FilaPlan } from '../plan/FilaPlan.tsx'
import { terminarLectura } from '../plan/terminarLectura.ts'
import { VERSIONES } from '../versiones.ts'
import { leeEste, usarLector } from '../voz/estado.ts'
import { LeerConmigo } from '../voz/LeerConmigo.tsx'
import { ReproductorCapitulo } from '../voz/ReproductorCapitulo.tsx'
import { anotarEleccion } from './acciones.ts'
import { BarraAcciones } from './BarraAcciones.tsx'
import { CabezaLector } from './CabezaLector.tsx'
import { DialogoNota } from './DialogoNota.tsx'
import './lector.css'
import { avisarBiblia } from '../../shell/uso.ts'
import { FinDeLaLectura } from './FinDeLaLectura.tsx'
import { usarAlPie, usarAvisoDeOcupado } from './mientrasSeLee.ts'
import { PieCapitulo } from './PieCapitulo.tsx'
import { alternar, caracteresDe, lecturaDeHoy, resumirEleccion, tamanoDelTexto } from './reglas.ts'
import { TextoCapitulo } from './TextoCapitulo.tsx'
import { TituloCapitulo } from './TituloCapitulo.tsx'
import { usarCapitulo } from './usarCapitulo.ts'
import { usarPasarPagina } from './usarPasarPagina.ts'

/**
 * When both verso and seguir are given, verso wins: it decides where the page opens and which
 * position is saved.
 */
export interface PropsLector {
  cod: string
  /**
   * Counted from 1, since the text is taken from the book at cap - 1.
   */
  cap: number
  /** El que se vino a ver: queda en el centro, encendido. */
  verso?: number
  /** Por donde se iba leyendo: queda arriba, sin encender. */
  seguir?: number
  vuelta?: ReactNode
  datos: DatosBiblia
  /**
   * Same form as the days stored in the plan, such as 2026-03-09, because it is compared with them
   * to find today's reading.
   */
  hoy: string
  /** Deja un texto en el diario. */
  onNota: (texto: string) => void
  /** Hay versículos elegidos, quizá con una nota a medias: la página no debe pasar sola. */
  alOcuparse: (ocupado: boolean) => void
  /** Se lee en «Leer conmigo», y ahí se sigue cuando la página pasa con la voz. */
  conmigo: boolean
  /**
   * The parent owns the open state: the title asks for true, closing the overlay asks for false,
   * and conmigo brings the answer back.
   */
  alLeerConmigo: (abierto: boolean) => void
  /**
   * Shared by the swipe and the footer buttons; the target may be in another book, as when GEN 50
   * leads to EXO 1.
   */
  alIr: (cod: string, cap: number) => void
  alLibro: () => void
  alBuscar: () => void
  alInicio: () => void
  alPlan: () => void
}

// Su letra se pide en cuanto llega este código: así el texto no se recoloca delante de quien ya lo lee.
for (const estilo of ['', 'italic ']) document.fonts?.load(`${estilo}1em Literata`).catch(() => {})

/** Lo que se tarda en leer algo de verdad. */
const LEYENDO_MS = 20_000

/** Un capítulo abierto. Para otro se monta otro lector. */
export function LectorCapitulo(props: PropsLector) {
  const { cod, cap, verso, seguir, datos, hoy, conmigo, onNota, alIr } = props
  // The assertion makes a known book code a precondition: nothing below checks libro before using
  // it.
  const libro = porCodigo(cod)!
  const { capitulo, fase, version, repetir } = usarCapitulo(cod, cap)
  const letra = usarLetraBiblia()
  const { tema, formato } = usarAjustesLectura()
  // Falls to 0 when the voice is not on this chapter; verses count from 1, so 0 lights none.
  const leido = usarLector(({ estado }) => (leeEste(estado, cod, cap) ? estado.verso : 0))
  // Kept in the order of tapping, for example [5, 3, 4]; resumirEleccion sorts a copy when the
  // selection is summed up.
  const [elegidos, setElegidos] = useState<readonly number[]>([])
  const hayElegidos = elegidos.length > 0
  const [anotando, setAnotando] = useState(false)
  // Lives here and not in the dialog, which is unmounted on closing, so what it holds survives
  // that. Being a ref, a change to it renders nothing.
  const borrador = useRef('')
  const dedo = usarPasarPagina({ cod, cap, alIr, quieta: hayElegidos })
  // The answer lags one step behind on the way in: on the first tap it is still 'voz' for one
  // render, so the verse is painted before the bar replaces the player. On the way back 'voz' is
  // returned at once.
  const alPie = usarAlPie(hayElegidos ? 'acciones' : 'voz')
  usarAvisoDeOcupado(hayElegidos, props.alOcuparse)

  // Waits for the text, so a chapter that failed to load is neither saved as the position nor
  // counted. A change of translation brings a new capitulo object and runs cleanup and effect
  // again.
  useEffect(() => {
    if (!capitulo) return
    guardarPosicion({ cod, cap, v: verso ?? seguir })
    contarLecturaBiblica()
    // The last argument is handed to avisarBiblia when the time is up; leaving before the 20
    // seconds cancels the notice, while the count above has already been made.
    const leido = setTimeout(avisarBiblia, LEYENDO_MS, 'capitulo')
    return () => {
      clearTimeout(leido)
      // Chosen numbers belong to the text being left: another translation may join verses
      // differently, so they are not carried over.
      setElegidos([])
    }
  }, [capitulo, cod, cap, verso, seguir])

  const { nombre } = VERSIONES[version]
  const marcas = marcasDelCapitulo(datos.marcas, cod, cap, capitulo?.unidos ?? [])
  // Undefined when the chapter is not part of today's reading; then neither the title line nor the
  // end-of-reading block appears.
  const lectura = lecturaDeHoy(datos.plan, hoy, cod, cap)
  // Derived on each render instead of stored, so it cannot disagree with elegidos. The bar and the
  // note dialog both need it, and an empty selection takes them away.
  const eleccion =
    capitulo && hayElegidos ? resumirEleccion(libro, cap, capitulo, elegidos, nombre) : undefined

  // TextoCapitulo is keyed by version, so another translation mounts it afresh and places the page
  // again. The letter size goes down as a CSS variable, after tamanoDelTexto has enlarged it for
  // the 'grande' theme: 20 becomes 24.
  return (
    <div
      className="lector"
      data-desliza
      style={
        {
          '--letra': medidaDeLetra(tamanoDelTexto(letra, tema)),
          '--interlineado': interlineadoDe(letra),
        } as CSSProperties
      }
    >
      <CabezaLector {...props} titulo={nombreDeCapitulo(libro, cap)} fija={!capitulo || hayElegidos} />
      <div {...dedo}>
        <TituloCapitulo
          libro={libro}
          cap={cap}
          lectura={lectura}
          alLeerConmigo={
            capitulo &&
            (() => {
              // Con algo elegido la página no pasaría con la voz.
              setElegidos([])
              props.alLeerConmigo(true)
            })
          }
        />
        {fase === 'cargando' && <Espera>Abriendo…</Espera>}
        {fase === 'fallo' && (
          <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
            No se pudo abrir este libro.
            {!navigator.onLine && ' Sin internet se abren los que ya abriste antes.'}
          </Perdido>
        )}
        {capitulo && (
          <>
            <TextoCapitulo
              key={version}
              cod={cod}
              cap={cap}
              capitulo={capitulo}
              version={version}
              formato={formato}
              conCapital={formato === 'libro' && tema !== 'grande'}
              verso={verso}
              seguir={seguir}
              elegidos={elegidos}
              marcas={marcas}
              leido={leido}
              alTocar={verso => setElegidos(elegidos => alternar(elegidos, verso))}
              alParar={v => guardarPosicion({ cod, cap, v })}
            />
            {datos.plan && lectura?.esElUltimo && (
              <FinDeLaLectura hecha={lectura.hecho} alTerminar={() => terminarLectura(datos.plan!, hoy)} />
            )}
            <PieCapitulo
              cod={cod}
              cap={cap}
              version={version}
              porTerminar={Boolean(lectura?.esElUltimo && !lectura.hecho)}
              plan={<FilaPlan plan={datos.plan} hoy={hoy} alAbrir={props.alPlan} />}
              alIr={alIr}
            />
          </>
        )}
      </div>
      {capitulo && alPie === 'voz' && (
        <ReproductorCapitulo cod={cod} cap={cap} caracteresCapitulo={caracteresDe(capitulo.versos)} />
      )}
      {eleccion && alPie === 'acciones' && (
        <BarraAcciones
          eleccion={eleccion}
          conColor={elegidos.some(verso => marcas.has(verso))}
          alAnotar={() => setAnotando(true)}
          alQuitar={() => setElegidos([])}
        />
      )}
      {eleccion && anotando && (
        <DialogoNota
          eleccion={eleccion}
          borrador={borrador}
          alGuardar={escrito => {
            anotarEleccion(eleccion, escrito, onNota)
            setAnotando(false)
            // This also brings the player back and, through usarAvisoDeOcupado, tells the parent
            // that the reader is free again.
            setElegidos([])
          }}
          alCerrar={() => setAnotando(false)}
        />
      )}
      {capitulo && conmigo && (
        <LeerConmigo
          cod={cod}
          cap={cap}
          nombre={nombreDeCapitulo(libro, cap)}
          versos={capitulo.versos}
          version={version}
          onCerrar={() => props.alLeerConmigo(false)}
        />
      )}
    </div>
  )
}
