import { useState } from 'react'
import { leerCita } from '../../bibliaApp/citas/citas.ts'
import { lineasDe, textoDeCita } from '../../bibliaApp/citas/texto.ts'

/** Una cita que abre debajo sus palabras. */
export function CitaDesplegable({ cita }: { cita: string }) {
  const [abierta, setAbierta] = useState(false)
  const [versos, setVersos] = useState<string[]>()

  async function alternar() {
    setAbierta(!abierta)
    if (!abierta && !versos) setVersos(await leerVersos(cita))
  }
  return (
    // Si hay varias seguidas, lo que abre una sale debajo de todas: ninguna se mueve de donde se tocó.
    <div className="contents">
      <button
        type="button"
        className="palabra whitespace-nowrap text-tenue toque"
        aria-expanded={abierta}
        onClick={alternar}
      >
        📖 {cita}
      </button>
      {abierta && (
        <div className="asoma order-1 w-full pb-3 text-texto" role="status">
          {!versos && '…'}
          {versos?.length === 0 && 'No se pudo leer el versículo.'}
          {versos?.map(verso => (
            <p key={verso} className="escritura">
              {verso}
            </p>
          ))}
        </div>
      )}
    </div>
  )
}

/** Sin sus números; ninguno, si no se pueden leer. */
async function leerVersos(texto: string): Promise<string[]> {
  const cita = leerCita(texto)
  const palabras = cita && (await textoDeCita(cita).catch(() => undefined))
  return lineasDe(palabras ?? '').map(({ t }) => t)
}
