import Download from 'lucide-react/icons/download'
import Upload from 'lucide-react/icons/upload'
import { useRef, useState } from 'react'
import type { DatosLocales } from '../../documento/tipos.ts'
import { huboSesion } from '../../nube/sesion.ts'
import { pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Tarjeta } from '../../shell/kit/Tarjeta.tsx'
import { aLaVista } from '../../shell/movimiento/aLaVista.ts'
import {
  type Aparte,
  apartarDatos,
  guardarArchivoDeDatos,
  leerArchivoDeDatos,
  nombreArchivoDeDatos,
  resumenDeDatos,
  textoDeArchivo,
} from './misDatos.ts'

interface Props {
  datos: DatosLocales
  /** Dice si cupo en el teléfono; si no, todo sigue como estaba. */
  onReemplazar: (datos: DatosLocales) => boolean
  aparte: Aparte
  /** Plegada y con menos palabras: así acompaña a otra cosa. */
  compacto?: boolean
}

const TITULO = 'tus datos: guárdalos o pásalos a otra cuenta'
const QUE_LLEVA = 'Tu diario, tu rutina, tus alarmas, tus planes y tu racha, en un archivo.'
const QUE_SE_QUEDA =
  'Van también tus frases guardadas, lo que leíste y resaltaste en el devocional, los planes cortos y tu cuaderno ' +
  'del taller. Se quedan en este teléfono los cumpleaños que apuntaste, los versículos que te gustaron y las reuniones que grabaste.'

/** Todo lo personal, a un archivo y de vuelta. */
export function TarjetaMisDatos({ compacto, ...datos }: Props) {
  if (compacto) {
    return (
      <Desplegable id="mis-datos" titulo={`📦 ${TITULO}`}>
        <p className="nota">{QUE_LLEVA} Para cambiar de teléfono o de correo.</p>
        <IdaYVuelta {...datos} />
        <p className="nota mt-3">{QUE_SE_QUEDA}</p>
      </Desplegable>
    )
  }
  return (
    <Tarjeta>
      <Etiqueta como="h2">{TITULO}</Etiqueta>
      <p className="mt-2">
        {QUE_LLEVA} El diario no va en la copia de tu cuenta (por privacidad): si cambias de teléfono o de
        correo, exporta aquí, entra con la cuenta nueva o en el teléfono nuevo y toca «Importar».
      </p>
      <IdaYVuelta {...datos} />
      <p className="nota mt-3">{QUE_SE_QUEDA}</p>
    </Tarjeta>
  )
}

function IdaYVuelta({ datos, onReemplazar, aparte }: Omit<Props, 'compacto'>) {
  const [preparando, setPreparando] = useState(false)
  const [mensaje, setMensaje] = useState('')
  const archivo = useRef<HTMLInputElement>(null)

  async function exportar() {
    setMensaje('')
    setPreparando(true)
    const como = await guardarArchivoDeDatos(textoDeArchivo(datos, aparte), nombreArchivoDeDatos())
    setPreparando(false)
    if (como === 'ok') setMensaje(EXPORTADO)
    if (como === 'fallo') setMensaje('No se pudo crear el archivo. Inténtalo otra vez.')
  }

  async function importar(elegido: File) {
    setMensaje('')
    const leido = await leerArchivoDeDatos(elegido).catch(() => null)
    if (!leido) return setMensaje('Ese archivo no es una copia de Pradelo.')
    if (!(await pedirConfirmacion(preguntaDeImportar(leido.datos, datos), { si: 'Importar' }))) return
    if (!apartarDatos(datos, aparte) && !(await pedirConfirmacion(SIN_COPIA, { si: 'Importar' }))) return
    if (!onReemplazar(leido.datos)) return setMensaje(NO_CABE)
    if (leido.aparte) aparte.poner(leido.aparte)
    setMensaje(
      `¡Listo! Ya tienes aquí tus datos, con tu diario.${huboSesion() ? ' Se guardan también en tu cuenta.' : ''}`,
    )
  }

  return (
    <>
      <div className="dos arriba">
        <Boton className="px-2" deshabilitado={preparando} onClick={exportar}>
          {preparando ? (
            'Preparando…'
          ) : (
            <>
              <Download />
              Exportar
            </>
          )}
        </Boton>
        <Boton className="px-2" onClick={() => archivo.current?.click()}>
          <Upload />
          Importar
        </Boton>
      </div>
      <input
        ref={archivo}
        type="file"
        className="hidden"
        aria-label="El archivo con tus datos"
        onChange={({ currentTarget: campo }) => {
          const elegido = campo.files?.[0]
          // Vacío, el mismo archivo se puede volver a elegir.
          campo.value = ''
          if (elegido) importar(elegido)
        }}
      />
      <p role="status" className="nota mt-3 empty:hidden">
        {mensaje && (
          <span key={mensaje} ref={aLaVista} className="block scroll-mb-5">
            {mensaje}
          </span>
        )}
      </p>
    </>
  )
}

const EXPORTADO =
  'Listo. Guárdalo en tu Drive o mándatelo por WhatsApp: con él recuperas todo en otra cuenta u otro teléfono.'

const NO_CABE = 'No cabe en este teléfono, y todo sigue como estaba. Haz sitio en él y vuelve a importar.'

const SIN_COPIA =
  'No hay sitio para guardar aparte lo de ahora: si importas, se pierde.\n\nPuedes cancelar y exportarlo antes.'

const preguntaDeImportar = (nuevo: DatosLocales, actual: DatosLocales) =>
  `Este archivo trae: ${resumenDeDatos(nuevo)}.\n\nVa a REEMPLAZAR lo que hay ahora en este teléfono ` +
  `(${resumenDeDatos(actual)}). Lo de ahora se guarda aparte por si te equivocaste de archivo.`
