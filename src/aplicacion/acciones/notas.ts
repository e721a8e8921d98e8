import { idAlAzar } from '../../documento/documento.ts'
import { cambiarNota, cambiarNotas } from '../../documento/notas.ts'
import type { NotaDiario } from '../../documento/tipos.ts'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import { corregirNota, despublicarNota, publicarNota } from '../../personas/muro/notas.ts'
import { apuntarBorrada } from '../../rutina/diario/cifrado/estado.ts'
import { porMomento } from '../../rutina/diario/cifrado/juntarNotas.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { fraseDeFallo } from '../../shell/errores.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { usarFuncion } from '../../shell/uso.ts'

/** Deja un texto en el diario, el primero. */
export function guardarEnElDiario(
  texto: string,
  resto: Partial<Pick<NotaDiario, 'fecha' | 'plan' | 'estado'>> = {},
): NotaDiario {
  const ahora = new Date()
  const nota: NotaDiario = {
    id: idAlAzar(),
    fecha: claveDeFecha(ahora),
    texto,
    momento: ahora.getTime(),
    ...resto,
  }
  cambiarNotas(notas => [nota, ...notas])
  usarFuncion('accion:nota_diario')
  return nota
}

/** Pone en el diario las que falten: lo que se escribió mientras llegaban sigue ahí. */
export function traerNotas(traidas: NotaDiario[]) {
  cambiarNotas(notas => {
    const hay = new Set(notas.map(({ id }) => id))
    return [...notas, ...traidas.filter(({ id }) => !hay.has(id))].sort(porMomento)
  })
}

const SIN_ACTUALIZAR = 'No se pudo actualizar la copia del muro. Prueba luego.'

const CON_LO_RETIRADO = {
  'nota-retirada':
    'Guardada en tu diario. Quien cuida el muro retiró estas palabras: allí sigue lo de antes.',
}

/** Cambia lo que dice la nota, y su copia del muro si la tiene. Sin texto, la borra. */
export function reescribirNota(nota: NotaDiario, texto: string) {
  if (texto === '') return borrarNota(nota)
  cambiarNota(nota.id, { texto })
  if (!nota.publica) return
  corregirNota({ ...nota, texto }).then(
    estaba => {
      if (estaba) return
      cambiarNota(nota.id, { publica: false })
      mostrarAviso('Guardada en tu diario. Su copia ya no está en el muro.')
    },
    fallo => mostrarAviso(fraseDeFallo(fallo, CON_LO_RETIRADO, SIN_ACTUALIZAR)),
  )
}

function borrarNota(nota: NotaDiario) {
  const esElla = ({ id }: NotaDiario) => id === nota.id
  const estaba = (leerDocumento().notas ?? []).findIndex(esElla)
  cambiarNotas(notas => notas.filter(otra => !esElla(otra)))
  apuntarBorrada(nota.id)

  const deshacer = {
    accion: 'Deshacer',
    hacer() {
      cambiarNotas(notas => (notas.some(esElla) ? notas : notas.toSpliced(estaba, 0, nota)))
      if (nota.publica) enSilencio(publicarNota(nota), 'muro')
    },
  }
  mostrarAviso('Nota borrada', deshacer)
  if (!nota.publica) return
  despublicarNota(nota.id).catch(() => {
    // Este aviso tapa al anterior, y aún se puede querer la nota de vuelta.
    if (!leerDocumento().notas?.some(esElla)) mostrarAviso(SIN_ACTUALIZAR, deshacer)
  })
}
