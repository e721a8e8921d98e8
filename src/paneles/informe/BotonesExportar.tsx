/*
 * Offers a report as PDF, text or a WhatsApp message, either as a row of buttons or behind one
 * share icon that opens a sheet. Both layouts draw the same buttons, and a press goes through
 * `sacar`, which hands the chosen output and the report to `exportar` and shows the text it
 * returns. `haciendo` is shared by the buttons, so one export in progress holds back the others.
 */
import FileText from 'lucide-react/icons/file-text'
import MessageCircle from 'lucide-react/icons/message-circle'
import Share from 'lucide-react/icons/share'
import TextAlignStart from 'lucide-react/icons/text-align-start'
import { type ComponentType, useState } from 'react'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarUnRato } from '../../shell/estado/usarUnRato.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { type Exportable, type Exportado, exportar, type Salida } from './exportar.ts'

const SE_LEE_MS = 3500

interface Props extends Exportable {
  /** Un dibujo solo, que abre una hoja con las tres salidas. */
  compacto?: boolean
}

/** Para llevarse un informe en PDF, en texto o a un chat. */
export function BotonesExportar({ compacto, ...que }: Props) {
  const [abierta, setAbierta] = useState(false)
  const [haciendo, setHaciendo] = useState<Salida>()
  const [dicho, decir] = usarUnRato<Exportado | undefined>(undefined, SE_LEE_MS)

  async function sacar(salida: Salida) {
    // aria-disabled only announces the state and the click still arrives, so this check is what
    // ignores it.
    if (haciendo) return
    setHaciendo(salida)
    decir(await exportar(salida, que))
    setHaciendo(undefined)
  }

  // SALIDAS is declared further down, which works because it is read on render, once the module
  // has finished loading.
  const botones = SALIDAS.map(({ id, icono: Icono, rotulo, nombre }) => {
    const texto = id === 'pdf' && haciendo === id ? 'Creando…' : rotulo
    const comun = {
      'aria-label': nombre(que.titulo),
      'aria-disabled': haciendo ? true : undefined,
      onClick: () => sacar(id),
    }
    if (compacto) return <Fila key={id} {...comun} margen={<Icono />} nombre={texto} />
    return (
      <button
        key={id}
        {...comun}
        type="button"
        className={haciendo && haciendo !== id ? 'palabra toque text-tenue' : 'palabra toque'}
      >
        {texto}
      </button>
    )
  })
  // The paragraph stays in place while empty, so screen readers announce the text when it arrives
  // and the minimum height keeps the layout from jumping.
  const estado = (
    <p className={dicho?.fallo ? 'nota perdido min-h-6' : 'nota vivo min-h-6'} role="status">
      {dicho?.texto}
    </p>
  )

  if (!compacto) {
    return (
      <>
        <div className="flex justify-between gap-3">{botones}</div>
        {estado}
      </>
    )
  }
  return (
    <>
      <button
        type="button"
        className="solo toque"
        aria-haspopup="dialog"
        aria-label={`${que.titulo}: PDF, texto o WhatsApp`}
        onClick={() => setAbierta(true)}
      >
        <Share />
      </button>
      {abierta && (
        <Hoja nombre={que.titulo} alCerrar={() => setAbierta(false)}>
          <h2 className="titulo">{que.titulo}</h2>
          <div className="lista corta mt-3">{botones}</div>
          {estado}
        </Hoja>
      )}
    </>
  )
}

/**
 * `nombre` becomes the aria-label, so each button is announced with the report's title; `icono` is
 * drawn only in the compact layout.
 */
const SALIDAS: {
  id: Salida
  icono: ComponentType
  rotulo: string
  nombre: (titulo: string) => string
}[] = [
  { id: 'pdf', icono: FileText, rotulo: 'PDF', nombre: titulo => `Descargar ${titulo} en PDF` },
  { id: 'texto', icono: TextAlignStart, rotulo: 'Texto', nombre: titulo => `Descargar ${titulo} en texto` },
  {
    id: 'whatsapp',
    icono: MessageCircle,
    rotulo: 'WhatsApp',
    nombre: titulo => `Enviar ${titulo} por WhatsApp`,
  },
]
