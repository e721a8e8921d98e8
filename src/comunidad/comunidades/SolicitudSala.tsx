import { type ReactNode, useState } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { fraseDeFallo } from '../../shell/errores.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { hayTimbre } from '../llamada/telefono.ts'
import { horaDelDevocional } from './horarios.ts'
import { lugarDe, pedirEntrarSala, type SolicitudDeEntrada } from './solicitudes.ts'

interface Props {
  onCerrar: () => void
  onEnviada: (solicitud: SolicitudDeEntrada) => void
  onIrACuenta?: () => void
}

const FRASES = {
  'sin-perfil': 'Primero completa tu nombre y tu usuario en Mi cuenta.',
  'ya-pedida': 'Tu solicitud ya está enviada: el equipo de Pradelo la está revisando.',
}

/** Para entrar en la comunidad de madrugada: tres preguntas, y responde quien la lleva. */
export function SolicitudSala({ onCerrar, onEnviada, onIrACuenta }: Props) {
  const [compromiso, setCompromiso] = useState<'si' | 'no'>()
  const [reglas, setReglas] = useState(false)
  const [alarma, setAlarma] = useState<SolicitudDeEntrada['alarma']>()
  const [enviando, setEnviando] = useState(false)
  const [fallo, setFallo] = useState('')

  async function enviar() {
    if (enviando || !alarma) return
    setEnviando(true)
    setFallo('')
    try {
      onEnviada(await pedirEntrarSala(alarma))
    } catch (error) {
      setFallo(fraseDeFallo(error, FRASES, 'No se pudo enviar. Mira tu conexión y vuelve a probar.'))
      setEnviando(false)
    }
  }

  return (
    <Hoja nombre="Pedir entrar a la sala" alCerrar={onCerrar}>
      <Etiqueta>Devocionales 5&nbsp;a.&nbsp;m.</Etiqueta>
      <h2 className="titulo">Pedir entrar a la sala</h2>
      <p className="mt-2">
        La sala de las 5 es un grupo íntimo: el equipo de Pradelo revisa cada solicitud y te avisamos aquí
        cuando esté aprobada. Son tres toques.
      </p>
      <DeDondeSoy onIrACuenta={onIrACuenta} />

      <Pregunta
        titulo={`1. ¿Te comprometes a estar cada día a las ${horaDelDevocional()} para orar con nosotros?`}
        nota="Es un acto voluntario. Nadie te obliga; por eso se pregunta."
      >
        <Opciones
          nombre="Tu compromiso"
          opciones={[
            { valor: 'si', texto: 'Sí, me comprometo' },
            { valor: 'no', texto: 'Todavía no' },
          ]}
          valor={compromiso ?? []}
          alElegir={setCompromiso}
        />
        {compromiso === 'no' && (
          <p role="status">
            Sin problema. Cuando estés listo, vuelve y pide entrar. Mientras, la Biblia y las alarmas son
            tuyas igual.
          </p>
        )}
      </Pregunta>

      <Pregunta titulo="2. Las reglas de la sala">
        <ul className="nota mt-1 grid list-disc gap-1 pl-5">
          <li>Se entra a orar y a escuchar la Palabra; el anfitrión da la palabra.</li>
          <li>Respeto y edificación: nada de doctrinas que dividen ni debates.</li>
          <li>Puntualidad y constancia: la racha es de todos.</li>
        </ul>
        <Opciones
          nombre="Las reglas"
          opciones={[{ valor: 'si', texto: 'Acepto las reglas' }]}
          valor={reglas ? 'si' : []}
          alElegir={() => setReglas(true)}
        />
      </Pregunta>

      <Pregunta
        titulo="3. ¿Quieres que te suene a su hora?"
        nota={
          hayTimbre()
            ? 'Al aprobarte, su alarma entra sola en tu rutina, y tu teléfono suena aunque esté bloqueado.'
            : 'Al aprobarte, su alarma entra sola en tu rutina. En el navegador suena con Pradelo abierto.'
        }
      >
        <Opciones
          nombre="Que suene a su hora"
          opciones={[
            { valor: 'si', texto: 'Sí, que me suene' },
            { valor: 'no', texto: 'No, entro por mi cuenta' },
          ]}
          valor={alarma ?? []}
          alElegir={setAlarma}
        />
      </Pregunta>

      <div className="mt-6 grid gap-1">
        {fallo && <Perdido>{fallo}</Perdido>}
        <Boton
          variante="fuerte"
          deshabilitado={
            (compromiso !== 'si' || !reglas || !alarma) &&
            'Antes contesta a las tres preguntas: para entrar hay que comprometerse y aceptar las reglas.'
          }
          aria-busy={enviando}
          onClick={enviar}
        >
          {enviando ? 'Enviando…' : 'Enviar mi solicitud'}
        </Boton>
        <Boton variante="fantasma" onClick={onCerrar}>
          Ahora no
        </Boton>
      </div>
    </Hoja>
  )
}

function Pregunta({ titulo, nota, children }: { titulo: string; nota?: string; children: ReactNode }) {
  return (
    <section className="mt-6">
      <h3 className="text-fila font-medio">{titulo}</h3>
      {nota && <p className="nota">{nota}</p>}
      {children}
    </section>
  )
}

/** Sólo informa a quien decide: se puede pedir sin decirlo. */
function DeDondeSoy({ onIrACuenta }: Pick<Props, 'onIrACuenta'>) {
  const perfil = usarPregunta(
    leerPerfil,
    usarCuenta(cuenta => cuenta?.uid),
  )
  const lugar = lugarDe(perfil.valor)

  return (
    <section className="mt-6">
      <Etiqueta como="h3">De dónde eres</Etiqueta>
      <p>
        {perfil.fase === 'cargando' ? 'Leyendo tu perfil…' : lugar || 'Tu perfil no tiene país ni ciudad.'}
      </p>
      {perfil.fase !== 'cargando' &&
        !lugar &&
        (onIrACuenta ? (
          <button type="button" className="palabra toque" onClick={onIrACuenta}>
            Ponerlos en Mi cuenta
          </button>
        ) : (
          <p>Ponlos en Mi cuenta.</p>
        ))}
    </section>
  )
}
