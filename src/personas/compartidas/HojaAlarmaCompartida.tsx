import { useState } from 'react'
import { Apartado } from '../../rutina/editor/Apartado.tsx'
import { CampoFecha, CampoHora } from '../../rutina/editor/campos.tsx'
import { DondeSuena } from '../../rutina/editor/DondeSuena.tsx'
import { ElegirDias } from '../../rutina/editor/elecciones.tsx'
import { enRelojPorDefecto } from '../../rutina/editor/enReloj.ts'
import { PaginaEditor } from '../../shell/capas/PaginaEditor.tsx'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { AreaTexto, ConEtiqueta, Entrada, Selector } from '../../shell/kit/campos.tsx'
import { Casilla } from '../../shell/kit/encender.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { listarAmigos } from '../cuenta/amigos.ts'
import { type Alguien, cambiarAlarma, crearAlarma, proponerInvitados } from './alarmas.ts'
import { ponerReloj, quiereReloj } from './enElTelefono.ts'
import {
  datosDeAlarma,
  elegirRepite,
  elegirTipo,
  type FormularioAlarma,
  faltaEnAlarma,
  fechaDeAlarma,
  formularioDeAlarma,
} from './formularioAlarma.ts'
import { type AlarmaCompartida, MAX_INVITADOS, MAX_NOTA, MAX_TITULO } from './registros.ts'
import { AREAS_DE_ALARMA, TIPO_PERSONALIZADO, tipoDeAlarma } from './tipos.ts'

interface Props {
  yo: Alguien
  /** La alarma que se cambia o a la que se invita; sin ella, una nueva. */
  alarma?: AlarmaCompartida
  /** Sólo se elige a quién: para invitarlo o, si no la creó uno mismo, para proponerlo. */
  soloGente?: 'invitar' | 'proponer'
  yaPropuestos?: string[]
  onCerrar: () => void
  onHecho: (id: string) => void
}

const TITULOS = { invitar: 'Invitar a más', proponer: 'Proponer a un hermano' }

/** Crea una alarma compartida, la cambia, o suma gente a ella. */
export function HojaAlarmaCompartida({ yo, alarma, soloGente, yaPropuestos = [], onCerrar, onHecho }: Props) {
  const ahora = usarMinuto(ahora => ahora)
  const [formulario, setFormulario] = useState(() => formularioDeAlarma(alarma))
  const [enReloj, setEnReloj] = useState(() => (alarma ? quiereReloj(alarma.id) : enRelojPorDefecto()))
  const [elegidos, setElegidos] = useState<Alguien[]>([])
  const [guardando, setGuardando] = useState(false)
  const [fallo, setFallo] = useState<string>()

  const eligeGente = soloGente || (!alarma && formulario.tipo)
  const falta =
    (!soloGente && faltaEnAlarma(formulario, ahora)) ||
    (eligeGente && elegidos.length === 0 ? 'Elige al menos un hermano.' : undefined)

  async function guardar(): Promise<string | undefined> {
    if (alarma && soloGente === 'proponer') {
      const cuantos = await proponerInvitados(alarma, yo, elegidos)
      return cuantos ? alarma.id : undefined
    }
    if (alarma) {
      await cambiarAlarma(alarma, soloGente ? {} : datosDeAlarma(formulario, new Date()), elegidos)
      if (!soloGente) ponerReloj(alarma.id, enReloj)
      return alarma.id
    }
    const id = await crearAlarma(yo, { ...datosDeAlarma(formulario, new Date()), invitados: elegidos })
    ponerReloj(id, enReloj)
    return id
  }

  async function alGuardar() {
    setGuardando(true)
    setFallo(undefined)
    try {
      const id = await guardar()
      if (id) return onHecho(id)
      setFallo('No se pudo proponer. Prueba otra vez, o pídeselo a quien creó la alarma.')
    } catch {
      setFallo('No se pudo guardar. Revisa la conexión y vuelve a intentarlo.')
    }
    setGuardando(false)
  }

  return (
    <PaginaEditor
      titulo={soloGente ? TITULOS[soloGente] : alarma ? 'Cambiar la alarma' : 'Alarma compartida'}
      guardar={textoDeGuardar(soloGente, alarma, elegidos.length)}
      sePuedeGuardar={!falta}
      falta={falta}
      guardando={guardando}
      fallo={fallo}
      alGuardar={alGuardar}
      alCerrar={onCerrar}
    >
      {!soloGente && <QueYCuando {...{ formulario, setFormulario, ahora, esNueva: !alarma }} />}
      {!soloGente && formulario.tipo && (
        <Apartado>
          <DondeSuena valor={enReloj} onCambiar={setEnReloj} />
        </Apartado>
      )}
      {eligeGente && (
        <AQuien
          {...{ yo, alarma, yaPropuestos, elegidos, setElegidos, proponer: soloGente === 'proponer' }}
        />
      )}
    </PaginaEditor>
  )
}

function textoDeGuardar(soloGente: Props['soloGente'], alarma: unknown, cuantos: number) {
  const cuenta = cuantos ? ` (${cuantos})` : ''
  if (soloGente) return (soloGente === 'proponer' ? 'Proponer' : 'Invitar') + cuenta
  return alarma ? 'Guardar los cambios' : `Crear e invitar${cuenta}`
}

interface PropsQue {
  formulario: FormularioAlarma
  setFormulario: (formulario: FormularioAlarma) => void
  ahora: Date
  esNueva: boolean
}

function QueYCuando({ formulario, setFormulario, ahora, esNueva }: PropsQue) {
  const { tipo, titulo, hora, repite, dias, nota } = formulario
  const cambiar = (cambio: Partial<FormularioAlarma>) => setFormulario({ ...formulario, ...cambio })
  return (
    <>
      <ConEtiqueta etiqueta="¿Para qué es?">
        <Selector
          value={tipo?.id ?? ''}
          onChange={({ target }) => setFormulario(elegirTipo(formulario, tipoDeAlarma(target.value)))}
        >
          {!tipo && <option value="">Elige una idea</option>}
          <option value={TIPO_PERSONALIZADO.id}>Personalizada: escribe la tuya</option>
          {AREAS_DE_ALARMA.map(area => (
            <optgroup key={area.id} label={area.nombre}>
              {area.tipos.map(({ id, icono, nombre }) => (
                <option key={id} value={id}>
                  {icono} {nombre}
                </option>
              ))}
            </optgroup>
          ))}
        </Selector>
      </ConEtiqueta>
      {tipo && (
        <>
          <div className="arriba">
            <ConEtiqueta etiqueta="Nombre">
              <Entrada
                key={tipo.id}
                className="grande"
                autoFocus={esNueva && tipo === TIPO_PERSONALIZADO}
                maxLength={MAX_TITULO}
                placeholder={tipo.titulo || 'Escribe para qué es'}
                enterKeyHint="done"
                value={titulo}
                onChange={({ target }) => cambiar({ titulo: target.value })}
              />
            </ConEtiqueta>
          </div>
          <Apartado>
            <ConEtiqueta etiqueta="Hora">
              <CampoHora hora={hora} alCambiar={hora => cambiar({ hora })} />
            </ConEtiqueta>
            <Opciones
              nombre="Cuántas veces"
              opciones={[
                { valor: 0, texto: 'Una vez' },
                { valor: 1, texto: 'Se repite' },
              ]}
              valor={Number(repite)}
              alElegir={repite => setFormulario(elegirRepite(formulario, repite === 1))}
            />
            {repite && (
              <ElegirDias
                dias={dias}
                alTocar={dia =>
                  cambiar({ dias: dias.includes(dia) ? dias.filter(otro => otro !== dia) : [...dias, dia] })
                }
              />
            )}
            <p className="flex items-center gap-3">
              <span className="nota">{repite ? 'Desde el' : 'El día'}</span>
              <CampoFecha
                nombre={repite ? 'Desde el' : 'El día'}
                fecha={fechaDeAlarma(formulario, ahora)}
                desde={esNueva ? claveDeFecha(ahora) : ''}
                alCambiar={fecha => cambiar({ fecha })}
              />
            </p>
            <p className="nota">Suena a esa hora en el teléfono de cada uno.</p>
          </Apartado>
          <Apartado>
            <ConEtiqueta etiqueta="Una nota (opcional)">
              <AreaTexto
                className="gente field-sizing-content"
                rows={1}
                maxLength={MAX_NOTA}
                placeholder="El enlace de la llamada, dónde nos vemos, por qué oramos…"
                value={nota}
                onChange={({ target }) => cambiar({ nota: target.value })}
              />
            </ConEtiqueta>
          </Apartado>
        </>
      )}
    </>
  )
}

interface PropsAQuien extends Required<Pick<Props, 'yo' | 'yaPropuestos'>>, Pick<Props, 'alarma'> {
  proponer: boolean
  elegidos: Alguien[]
  setElegidos: (elegidos: Alguien[]) => void
}

const letras = new Intl.Collator('es')

function AQuien({ yo, alarma, yaPropuestos, proponer, elegidos, setElegidos }: PropsAQuien) {
  const { fase, valor: todos = [], repetir } = usarPregunta(listarAmigos, yo.uid)
  const hermanos = todos.filter(({ estado }) => estado === 'aceptada')
  const yaEstan = [alarma?.creador, ...(alarma?.invitados ?? []), ...yaPropuestos]
  const candidatos = hermanos
    .filter(({ uid }) => !yaEstan.includes(uid))
    .map(({ uid, nombre, usuario }): Alguien => ({ uid, nombre: nombre || usuario }))
    .sort((uno, otro) => letras.compare(uno.nombre, otro.nombre))
  const caben = proponer ? 10 : MAX_INVITADOS - (alarma?.invitados.length ?? 0)
  const estanTodos = elegidos.length > 0 && elegidos.length >= Math.min(caben, candidatos.length)
  const quien = alarma?.nombre || 'quien la creó'

  return (
    <Apartado titulo={proponer ? `¿A quién propones? Lo decide ${quien}` : '¿A quién invitas?'}>
      {fase === 'cargando' && <Espera>Buscando a tus hermanos…</Espera>}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          No se pudo saber quiénes son tus hermanos. Mira tu conexión.
        </Perdido>
      )}
      {fase === 'lista' && candidatos.length === 0 && (
        <p className="nota">
          {hermanos.length === 0
            ? 'Aún no tienes hermanos en la app. Agrégalos en Más → Mi cuenta, y luego invítalos aquí.'
            : proponer
              ? 'Todos tus hermanos ya están en esta alarma o propuestos.'
              : 'Ya invitaste a todos tus hermanos.'}
        </p>
      )}
      {candidatos.length > 0 && (
        <>
          {candidatos.length > 1 && (
            <button
              type="button"
              className="palabra toque"
              onClick={() => setElegidos(estanTodos ? [] : candidatos.slice(0, caben))}
            >
              {estanTodos ? 'Quitar a todos' : `Elegir a todos (${Math.min(caben, candidatos.length)})`}
            </button>
          )}
          {candidatos.map(candidato => {
            const elegido = elegidos.some(({ uid }) => uid === candidato.uid)
            return (
              <Casilla
                key={candidato.uid}
                checked={elegido}
                disabled={!elegido && elegidos.length >= caben}
                onChange={() =>
                  setElegidos(
                    elegido
                      ? elegidos.filter(({ uid }) => uid !== candidato.uid)
                      : candidatos.filter(
                          otro => otro === candidato || elegidos.some(({ uid }) => uid === otro.uid),
                        ),
                  )
                }
              >
                {candidato.nombre}
              </Casilla>
            )
          })}
          <p className="nota">
            {proponer
              ? 'Le llega a quien creó la alarma; si lo aprueba, la invitación le llega a tu hermano. Así la alarma sigue siendo entre hermanos que se conocen.'
              : `Hasta ${MAX_INVITADOS} por alarma. Cada uno decide si la acepta.`}
          </p>
        </>
      )}
    </Apartado>
  )
}
