import { useState } from 'react'
import { Cifra } from '../../personas/pantallaCuenta/Cifra.tsx'
import { pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { claveDeFecha, fechaDeClave, sumarDiasAClave } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto, ConEtiqueta } from '../../shell/kit/campos.tsx'
import type { DiaDevocional } from '../dias.ts'
import { diaDelPlan, hoyDelGrupo } from '../plan.ts'
import { guardarEnOtroDia, guardarPegado, porQueNoSeGuardo } from './guardarPegado.ts'
import { type DevocionalPegado, partirDevocional, rehacerMensaje } from './partirDevocional.ts'
import { problemasDe } from './problemas.ts'

interface Props {
  /** El día del plan que se tiene delante. */
  dia: number
  /** Lo que ese día ya tiene puesto. */
  existente: DiaDevocional | null
  /** Desde dónde se abrió. */
  volverA: string
  deNoche?: boolean
  /** Recibe lo guardado, que puede ser de otro día. */
  onListo: (guardado: DiaDevocional) => void
  onCerrar: () => void
}

/** Donde se pega el mensaje del grupo, que se parte solo en turnos de lectura. */
export function PegarDevocional({ dia, existente, volverA, deNoche, onListo, onCerrar }: Props) {
  const [puesto] = useState(() => ({
    texto: existente ? rehacerMensaje(existente) : '',
    aprendi: existente?.aprendi ?? '',
  }))
  const [texto, setTexto] = useState(puesto.texto)
  const [escrito, setEscrito] = useState(puesto.aprendi)
  const [guardando, setGuardando] = useState(false)
  const [fallo, setFallo] = useState('')

  const pegado = partirDevocional(texto)
  const otroDia = pegado.dia !== null && pegado.dia !== dia ? pegado.dia : undefined
  // Por la noche se deja puesto el del día siguiente.
  const esElDeManana = dia === diaDelPlan() && otroDia === diaDelPlan(manana())
  // Lo que hay en el campo es del día que se tiene delante.
  const aprendi = (!otroDia && escrito.trim()) || pegado.aprendi
  const problemas = problemasDe(pegado, aprendi)
  const seEntiende = pegado.trozos.length > 0
  const intacto = texto === puesto.texto && escrito === puesto.aprendi

  async function cerrar() {
    const hayAlgo = !intacto && (texto.trim() || escrito.trim())
    if (!hayAlgo || (await pedirConfirmacion('¿Salir sin guardar el texto?', { si: 'Salir' }))) onCerrar()
  }

  async function guardar() {
    setGuardando(true)
    setFallo('')
    try {
      const guardado = await (otroDia
        ? guardarEnOtroDia(pegado, otroDia)
        : guardarPegado(pegado, dia, aprendi))
      if (guardado) return onListo(guardado)
    } catch (error) {
      setFallo(await porQueNoSeGuardo(error))
    }
    setGuardando(false)
  }

  const pie = (
    <>
      {fallo && (
        <p className="perdido mb-3" role="alert">
          {fallo}
        </p>
      )}
      <Boton
        variante="fuerte"
        ancho
        deshabilitado={
          guardando ||
          (!seEntiende && 'Pega antes el mensaje del grupo.') ||
          problemas[0] ||
          (intacto && 'No has cambiado nada.')
        }
        onClick={guardar}
      >
        {guardando ? 'Guardando…' : otroDia ? `Guardarlo como día ${otroDia}` : `Guardar el día ${dia}`}
      </Boton>
      {(otroDia || (intacto && texto)) && (
        <Boton variante="fantasma" ancho deshabilitado={guardando} onClick={() => setTexto('')}>
          Pegar otro texto
        </Boton>
      )}
    </>
  )

  return (
    <PaginaConVuelta
      titulo={`El devocional del día ${dia}`}
      nota="Pega el mensaje que mandas al grupo. Cada pasaje es un turno: para repartir uno largo, escribe «7-12:» sobre el versículo 7."
      volverA={volverA}
      deNoche={deNoche}
      alCerrar={cerrar}
      pie={pie}
    >
      <AreaTexto
        className="gente arriba text-normal"
        rows={9}
        aria-label="El devocional del día"
        placeholder={`🚶‍♂️ LEYENDO TODA LA BIBLIA EN UN AÑO: DÍA ${dia} DE 365 🚶‍♂️`}
        value={texto}
        onChange={({ currentTarget }) => setTexto(currentTarget.value)}
      />
      <section className="mt-6 grid gap-3" aria-live="polite">
        {esElDeManana && <p className="nota">Es el de mañana, día {otroDia}.</p>}
        {otroDia && !esElDeManana && (
          <header>
            <p className="etiqueta perdido">Ojo</p>
            <h2 className="titulo">
              El texto dice día {otroDia}, y estás en el día {dia}
            </h2>
            <p className="nota">Revisa que pegaste el {dia === diaDelPlan() ? 'de hoy' : 'que toca'}.</p>
          </header>
        )}
        {seEntiende && (
          <LoQueSeEntiende {...pegado} bien={(!otroDia || esElDeManana) && problemas.length === 0} />
        )}
        {texto.trim() && !seEntiende && (
          <>
            <p className="perdido">No reconozco un devocional en este texto. ¿Es el Bloque 1?</p>
            <p className="nota">
              Empieza por el pasaje: «Salmos 5» en un renglón y, debajo, sus versículos con su número.
            </p>
          </>
        )}
        {problemas.map(problema => (
          <p key={problema} className="perdido">
            {problema}
          </p>
        ))}
        {existente && seEntiende && !otroDia && (
          <p className="nota">El día {dia} ya está en el archivo: al guardar se sustituye por este.</p>
        )}
      </section>
      {!otroDia && (
        <div className="arriba">
          <ConEtiqueta etiqueta="Lo que aprendí hoy, si quieres">
            <AreaTexto
              className="gente"
              rows={escrito ? 3 : 1}
              placeholder={pegado.aprendi ? 'Venía en el texto pegado' : 'Se puede añadir después'}
              value={escrito}
              onChange={({ currentTarget }) => setEscrito(currentTarget.value)}
            />
          </ConEtiqueta>
        </div>
      )}
    </PaginaConVuelta>
  )
}

const manana = () => fechaDeClave(sumarDiasAClave(claveDeFecha(hoyDelGrupo()), 1))

function LoQueSeEntiende({ tema, capitulos, trozos, bien }: DevocionalPegado & { bien: boolean }) {
  const cuantos = (tipo: string) => trozos.filter(trozo => trozo.tipo === tipo).length
  return (
    <>
      <header>
        {bien && <p className="etiqueta vivo">✓ Se entiende</p>}
        {tema ? (
          <h2 className="titulo">{tema}</h2>
        ) : (
          <p className="perdido">Sin tema: falta la línea «EL TEMA: …».</p>
        )}
      </header>
      <dl className="flex justify-between">
        <Cifra valor={trozos.length} etiqueta="turnos" />
        <Cifra valor={cuantos('pasaje')} etiqueta="de la Biblia" />
        <Cifra valor={cuantos('reflexion')} etiqueta="de reflexión" />
      </dl>
      <p className="nota">{capitulos.join(' · ') || 'sin capítulos'}</p>
      {cuantos('pasaje') === 0 && (
        <p className="perdido">
          No encuentro los pasajes («Isaías 16:1-5:» y debajo los versículos). Se guardaría sólo la reflexión.
        </p>
      )}
    </>
  )
}
