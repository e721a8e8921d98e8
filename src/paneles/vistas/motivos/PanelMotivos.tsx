/*
 * Shows the prayer requests the group will receive for tomorrow, with the other days folded below,
 * and takes in a new week by pasting. The days come from `losMotivos`; the pasted draft lives here
 * and is mirrored on the device, while `PegarSemana` edits and sends it. After a save the draft is
 * emptied and the question forgotten, so the days are read again. Sharing and copying go through
 * the same two helpers for tomorrow and for the folded days.
 */
import ChevronDown from 'lucide-react/icons/chevron-down'
import ChevronRight from 'lucide-react/icons/chevron-right'
import { useState } from 'react'
import { recordar } from '../../../nube/sesion.ts'
import { mostrarAviso } from '../../../shell/avisos/avisos.ts'
import { usarPregunta } from '../../../shell/cargar/pregunta.ts'
import { copiar } from '../../../shell/compartir/compartir.ts'
import { configuracion } from '../../../shell/configuracion.ts'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { claveEnCaracas, sumarDiasAClave } from '../../../shell/fechas.ts'
import { Boton } from '../../../shell/kit/Boton.tsx'
import { Fila } from '../../../shell/kit/Fila.tsx'
import { leerLocal } from '../../../shell/local.ts'
import { conMayuscula } from '../../../shell/textos.ts'
import { fechaLargaDelDia } from '../../cifras/formatos.ts'
import { mandarAUnChat } from '../../informe/exportar.ts'
import { Marca } from '../../pantalla/bloques/Marca.tsx'
import { pedirParaElPanel } from '../../pedir.ts'
import { Llegada } from '../Llegada.tsx'
import { TextoLargo } from '../TextoLargo.tsx'
import { losMotivos } from './losMotivos.ts'
import { PegarSemana } from './PegarSemana.tsx'
import type { DiaDeMotivos } from './pedir.ts'
import { tituloDe } from './tituloDe.ts'

/**
 * Changing this key would leave behind any draft already kept on a device.
 */
const PEGADO = 'pradelo.motivos.pegado'

/** Por lo que ora el grupo: lo que se manda esta noche, y lo de los días que vienen. */
export function PanelMotivos() {
  const motivos = usarPregunta(losMotivos)
  const { valor: dias } = motivos
  // Days are compared as Caracas date keys, so the device's own time zone doesn't decide which one
  // is tomorrow.
  const hoy = usarMinuto(claveEnCaracas)
  const manana = sumarDiasAClave(hoy, 1)
  // Empty both while nothing has been read and when tomorrow is missing; `faltan` is what tells
  // the two apart.
  const deManana = dias?.find(({ fecha }) => fecha === manana)

  // Lo pegado queda en el aparato: sigue aquí aunque una lectura falle, o se cierre la página.
  const [pegado, setPegado] = useState(() => leerLocal(PEGADO) ?? '')
  // Every change to the draft goes through here, so state and device don't drift apart. An empty
  // text is passed as null, which leaves no entry stored.
  function escribir(texto: string) {
    setPegado(texto)
    recordar(PEGADO, texto || null)
  }
  // Undefined means nobody has opened or closed the form yet, and the panel decides by itself.
  const [abierta, setAbierta] = useState<boolean>()
  const faltan = dias !== undefined && !deManana
  // With no choice made, the form opens if tomorrow is missing or a draft is left over. `??` lets
  // an explicit false win: after «Cancelar» it stays closed even though `faltan` is still true.
  const pegando = abierta ?? (faltan || pegado !== '')

  return (
    <>
      <section className="mt-5">
        <Llegada de={motivos} />
        {faltan && (
          <>
            <p className="etiqueta flex items-center gap-2">
              <Marca tono="cuidado" /> Para compartir esta noche
            </p>
            <p className="text-fila">
              Aún no están los motivos de mañana ({conMayuscula(fechaLargaDelDia(manana))}). Pega los de la
              semana aquí abajo.
            </p>
          </>
        )}
        {deManana && (
          <>
            <p className="etiqueta ahora">Para compartir esta noche · el de mañana</p>
            <h2 className="titulo">{tituloDe(deManana)}</h2>
            <TextoLargo>{deManana.texto}</TextoLargo>
            <Boton
              ancho
              variante={pegando ? 'normal' : 'fuerte'}
              className="mt-3"
              onClick={() => mandar(deManana.texto)}
            >
              Compartir
            </Boton>
            <Boton ancho variante="fantasma" onClick={() => copiarTalCual(deManana.texto)}>
              Copiar
            </Boton>
          </>
        )}
      </section>
      {pegando ? (
        <PegarSemana
          texto={pegado}
          alEscribir={escribir}
          alGuardar={() => {
            // All three steps are needed. The draft goes because the days are now stored; the
            // explicit false closes the form even while the old answer still lacks tomorrow; and
            // forgetting the question brings in the new days. Cancelling does only the second, so
            // the draft is kept.
            escribir('')
            setAbierta(false)
            losMotivos.olvidar()
          }}
          alCancelar={() => setAbierta(false)}
        />
      ) : (
        motivos.fase !== 'cargando' && (
          <div className="lista corta grupo">
            <Fila
              nombre="📋 Pegar los motivos de la semana"
              acto={<ChevronRight className="flecha" />}
              onClick={() => setAbierta(true)}
            />
            {configuracion.escribeMotivos && <MandarEnlace a={configuracion.escribeMotivos} />}
          </div>
        )
      )}
      <ul className="lista mt-7 [--spacing-margen:0px]">
        {dias
          ?.filter(({ fecha }) => fecha !== manana)
          .map(dia => (
            <li key={dia.fecha}>
              <DiaPlegado
                dia={dia}
                etiqueta={dia.fecha === hoy ? 'El de hoy' : conMayuscula(fechaLargaDelDia(dia.fecha))}
              />
            </li>
          ))}
      </ul>
    </>
  )
}

function DiaPlegado({ dia, etiqueta }: { dia: DiaDeMotivos; etiqueta: string }) {
  // Each day keeps its own, so several can be open at once.
  const [abierto, setAbierto] = useState(false)
  return (
    <>
      <Fila
        margen={null}
        className="[&_small]:order-first"
        nombre={tituloDe(dia)}
        detalle={etiqueta}
        acto={<ChevronDown className={abierto ? 'flecha rotate-180' : 'flecha'} />}
        aria-expanded={abierto}
        onClick={() => setAbierto(!abierto)}
      />
      {abierto && (
        <div className="asoma pb-3">
          <TextoLargo>{dia.texto}</TextoLargo>
          <div className="flex gap-6">
            <button type="button" className="palabra toque" onClick={() => mandar(dia.texto)}>
              Compartir
            </button>
            <button type="button" className="palabra toque" onClick={() => copiarTalCual(dia.texto)}>
              Copiar
            </button>
          </div>
        </div>
      )}
    </>
  )
}

/** Para que la semana la pegue quien la escribe. */
function MandarEnlace({ a }: { a: string }) {
  const [pidiendo, setPidiendo] = useState(false)

  // A second tap while the first is under way is ignored, as the row stays tappable and only swaps
  // its arrow for «…». It waits for `mandar` too, so it is busy until the sharing attempt ends.
  async function pedir() {
    if (pidiendo) return
    setPidiendo(true)
    try {
      const { enlace } = await pedirParaElPanel('/motivos/enlace', {})
      await mandar(
        `¡Hola, hermana ${a}! 🙏 Para los motivos de oración de cada semana: abre este enlace, pega los 7 mensajes (de lunes a domingo) y toca «Guardar». ¡Así me llegan ordenados por día! Bendiciones.\n\n${enlace}`,
      )
    } catch (fallo) {
      // The failure is swallowed after being shown, which is why the line below runs in both cases
      // and the row can be used again.
      mostrarAviso((fallo as Error).message)
    }
    setPidiendo(false)
  }

  return (
    <Fila
      nombre={`🔗 Mandarle a la hermana ${a} su enlace para pegarlos ella`}
      acto={pidiendo ? '…' : <ChevronRight className="flecha" />}
      onClick={pedir}
    />
  )
}

/**
 * Null or undefined from `mandarAUnChat` becomes the failure notice, an empty string says nothing,
 * and any other text is shown as it comes. With `||` instead of `??`, the silent case would be
 * announced as a failure.
 */
async function mandar(texto: string) {
  const dicho = (await mandarAUnChat(texto)) ?? 'No se pudo abrir WhatsApp.'
  if (dicho) mostrarAviso(dicho)
}

/**
 * `copiar` reports failure through its result, so only «fallo» changes the notice.
 */
async function copiarTalCual(texto: string) {
  const como = await copiar(texto)
  mostrarAviso(como === 'fallo' ? 'No se pudo copiar.' : '📋 Copiado tal cual: pégalo en WhatsApp.')
}
