import { type RefObject, useEffect, useEffectEvent } from 'react'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import type { IdVersion } from '../versiones.ts'
import { type EstadoDeLectura, leeEste, type RangoLeido, usarLector, versionLeida } from '../voz/estado.ts'

interface Opciones {
  cod: string
  cap: number
  version: IdVersion
  /** Se está eligiendo algo: que la página no se mueva de debajo del dedo. */
  quieta: boolean
}

/** La página acompaña a la voz de versículo en versículo, y la palabra que suena se enciende. */
export function usarVozEnElTexto(
  texto: RefObject<HTMLElement | null>,
  { cod, cap, version, quieta }: Opciones,
) {
  const acompanar = useEffectEvent((verso: number) => {
    const behavior = movimientoReducido() ? 'auto' : 'smooth'
    if (!quieta) texto.current?.querySelector(`#v-${verso}`)?.scrollIntoView({ block: 'center', behavior })
  })

  useEffect(() => {
    // Un resalte del navegador no toca el texto: la palabra avanza sin que el capítulo se coloque de nuevo.
    const encender = ({ estado, rango }: { estado: EstadoDeLectura; rango: RangoLeido | null }) => {
      const suena = leeEste(estado, cod, cap) && versionLeida(estado) === version
      const verso =
        suena && rango?.verso === estado.verso && texto.current?.querySelector(`#v-${rango.verso}`)
      if (verso && rango) CSS.highlights?.set('palabra-leida', new Highlight(tramoDe(verso, rango)))
      else CSS.highlights?.delete('palabra-leida')
    }
    encender(usarLector.getState())
    const soltar = usarLector.subscribe((ahora, antes) => {
      encender(ahora)
      if (leeEste(ahora.estado, cod, cap) && ahora.estado.verso !== antes.estado.verso) {
        acompanar(ahora.estado.verso)
      }
    })
    return () => {
      soltar()
      CSS.highlights?.delete('palabra-leida')
    }
  }, [texto, cod, cap, version])
}

/** Las letras del versículo entre esas dos, sin contar las de su número. */
function tramoDe(verso: Element, { inicio, fin }: RangoLeido): Range {
  const tramo = new Range()
  tramo.selectNodeContents(verso)
  const textos = verso.ownerDocument.createTreeWalker(verso, NodeFilter.SHOW_TEXT)
  let antes = 0
  for (let nodo = textos.nextNode() as Text | null; nodo; nodo = textos.nextNode() as Text | null) {
    if (nodo.parentElement?.closest('sup, .oculto')) continue
    const hasta = antes + nodo.length
    if (antes <= inicio && inicio < hasta) tramo.setStart(nodo, inicio - antes)
    if (antes < fin && fin <= hasta) tramo.setEnd(nodo, fin - antes)
    antes = hasta
  }
  return tramo
}
