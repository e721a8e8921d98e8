/*
 * Lets a person create an encrypted copy of their diary, or bring it back with its password, from
 * a folding section. `Copia` reads whether a copy exists and whether it is active on this phone,
 * and from that picks `Activar`, `Traer` or `Activada`. When either form succeeds it calls
 * `acabar`, which leaves a message and repeats the reading, so the view follows what is stored.
 * Encrypting and fetching are left to the functions of diarioCifrado.ts.
 */
import { useState } from 'react'
import type { NotaDiario } from '../../../documento/tipos.ts'
import { usarCuenta } from '../../../nube/sesion.ts'
import { usarCarga } from '../../../shell/cargar/usarCarga.ts'
import { NOMBRES_MESES } from '../../../shell/fechas.ts'
import { Anuncio } from '../../../shell/kit/Anuncio.tsx'
import { Boton } from '../../../shell/kit/Boton.tsx'
import { ConEtiqueta, Entrada } from '../../../shell/kit/campos.tsx'
import { Desplegable } from '../../../shell/kit/Desplegable.tsx'
import { Espera, Perdido } from '../../../shell/kit/estados.tsx'
import { horaDe } from '../../../shell/minutos.ts'
import { activadaAqui, activar, type CopiaDiario, esMasNueva, leerCopia, traer } from './diarioCifrado.ts'
import { noCabe } from './estado.ts'

interface Props {
  notas: NotaDiario[]
  /** Las que llegaron de la copia. En el diario de ahora sólo se ponen las que falten. */
  onNotas: (notas: NotaDiario[]) => void
}

/** La copia del diario que sólo abre la palabra clave de la persona. */
export function DiarioEnLaNube(props: Props) {
  // Key of `Copia`: changing account mounts it anew, so no reading, message or half-typed password
  // passes from one account to the next.
  const uid = usarCuenta(cuenta => cuenta?.uid)
  const hayCuenta = usarCuenta(cuenta => cuenta !== null)
  return (
    <Desplegable
      id="diario-cifrado"
      titulo="🔐 copia cifrada del diario"
      // Quien estrena teléfono no sabe que aquí puede estar lo suyo.
      abierta={hayCuenta && props.notas.length === 0}
    >
      {hayCuenta ? (
        <Copia key={uid} {...props} />
      ) : (
        <p>Entra con tu cuenta (Más → Mi cuenta) para poder guardar tu diario cifrado en la nube.</p>
      )}
    </Desplegable>
  )
}

const SIN_CONEXION = 'No se pudo traer ahora. Mira tu conexión.'
const ES_MAS_NUEVA =
  'Tu diario tiene una copia cifrada que guardó una versión más nueva de Pradelo. Actualízalo, y aquí podrás abrirla.'
/** Con tantas notas de menos que la copia, este teléfono es nuevo o las perdió. */
const LE_FALTAN = 3

function Copia({ notas, onNotas }: Props) {
  // One load for both answers: the view depends on the pair, and if either is rejected the whole
  // reading is.
  const lectura = usarCarga(() => Promise.all([leerCopia(), activadaAqui()]), [])
  // Kept here and not in the forms, since the reading that follows can replace the form that
  // produced it.
  const [mensaje, setMensaje] = useState('')
  if (lectura.fase === 'cargando') return <Espera>Mirando si hay copia…</Espera>
  // No haber podido mirar no es que no haya: ofrecer otra copia taparía la que hubiera.
  if (lectura.fase === 'fallo')
    return <Perdido accion={{ texto: 'Reintentar', hacer: lectura.repetir }}>{SIN_CONEXION}</Perdido>

  const [copia, activada] = lectura.valor
  // Checked before offering anything: neither form should be shown for a copy this version cannot
  // open.
  if (copia && esMasNueva(copia)) return <p>{ES_MAS_NUEVA}</p>
  // With 10 notes in the copy and 8 here the difference is 2, and an activated copy shows as
  // active; with 7 it is 3 and the person is asked to bring them, even if it was activated here.
  // More notes here than in the copy give a negative number, which passes.
  const aqui = activada && copia !== null && copia.notas - notas.length < LE_FALTAN
  const acabar = (mensaje: string) => {
    setMensaje(mensaje)
    lectura.repetir()
  }
  return (
    <>
      {!copia && <Activar notas={notas} alAcabar={acabar} />}
      {copia &&
        (aqui ? (
          <Activada copia={copia} />
        ) : (
          <Traer copia={copia} notas={notas} onNotas={onNotas} alAcabar={acabar} />
        ))}
      {mensaje && <p className="mt-3 text-acento-tinta">{mensaje}</p>}
      <Anuncio>{mensaje}</Anuncio>
    </>
  )
}

function Activada({ copia }: { copia: CopiaDiario }) {
  const ultima = `Última copia: ${cuando(copia.guardado)} (${cuantas(copia.notas)}).`
  // Takes the place of the promise that it saves itself; the date and count of the last copy are
  // still shown.
  if (noCabe())
    return (
      <p>
        {ES_GRANDE} {ultima}
      </p>
    )
  return (
    <p>
      ✅ Activada. Se guarda sola cada vez que escribes. {ultima} Sólo se abre con tu palabra clave: ni
      nosotros podemos leerla.
    </p>
  )
}

interface PropsTraer extends Props {
  copia: CopiaDiario
  alAcabar: (mensaje: string) => void
}

function Traer({ copia, notas, onNotas, alAcabar }: PropsTraer) {
  const [palabra, setPalabra] = useState('')
  const [abriendo, setAbriendo] = useState(false)
  const [fallo, setFallo] = useState('')

  async function abrir() {
    // Stops an empty password, and a second submit while the first is still opening.
    if (!palabra || abriendo) return
    setAbriendo(true)
    setFallo('')
    const traido = await traer(palabra, notas)
    setAbriendo(false)
    // Only this answer blames the password; every other string is reported as a connection
    // problem, and past both checks `traido` is the object with the notes.
    if (traido === 'palabra')
      return setFallo('Esa no es la palabra clave. Inténtalo otra vez (cuidado con mayúsculas y tildes).')
    if (typeof traido === 'string') return setFallo(SIN_CONEXION)
    // Notes first, new reading after: `aqui` compares the copy with `notas`, and while these are
    // missing the form could ask for the password again.
    onNotas(traido.notas)
    alAcabar(
      `¡Listo! ${traido.nuevas === 1 ? 'Llegó' : 'Llegaron'} ${cuantas(traido.nuevas)} de tu diario. Desde ahora también se guarda solo aquí.`,
    )
  }

  return (
    <form
      onSubmit={evento => {
        evento.preventDefault()
        abrir()
      }}
    >
      <p>
        Hay una copia cifrada de tu diario ({cuantas(copia.notas)}, del {cuando(copia.guardado)}). Escribe tu
        palabra clave para traerla a este teléfono. Lo que ya tengas aquí se queda.
      </p>
      <Palabra nombre="Tu palabra clave del diario" valor={palabra} alCambiar={setPalabra} />
      {fallo && (
        <p className="perdido mt-3" role="alert">
          {fallo}
        </p>
      )}
      <Boton tipo="submit" ancho className="arriba" deshabilitado={abriendo || !palabra}>
        {abriendo ? 'Abriendo…' : 'Traer mi diario'}
      </Boton>
    </form>
  )
}

/**
 * The label and the hint below spell out the 8 themselves: change them together.
 */
const MINIMO = 8

function Activar({ notas, alAcabar }: { notas: NotaDiario[]; alAcabar: (mensaje: string) => void }) {
  const [eligiendo, setEligiendo] = useState(false)
  const [palabra, setPalabra] = useState('')
  const [otraVez, setOtraVez] = useState('')
  const [cifrando, setCifrando] = useState(false)
  const [fallo, setFallo] = useState('')
  // Compared exactly, with no trimming, so a space at the end counts both for the length and for
  // the match.
  const vale = palabra.length >= MINIMO && palabra === otraVez

  async function cifrar() {
    if (!vale || cifrando) return
    setCifrando(true)
    setFallo('')
    const respuesta = await activar(palabra, notas)
    setCifrando(false)
    // Success and 'ya-hay' both reread the state, so the view can move on from this form. The
    // other answers stay here with the typed password kept, ready for another try.
    if (respuesta === 'ok') alAcabar('✅ Listo: tu diario ya tiene copia cifrada y se guardará solo.')
    else if (respuesta === 'ya-hay') alAcabar('Ya tenías una copia. Ábrela con su palabra clave.')
    else setFallo(respuesta === 'grande' ? ES_GRANDE : 'No se pudo guardar ahora. Mira tu conexión.')
  }

  return (
    <form
      onSubmit={evento => {
        evento.preventDefault()
        cifrar()
      }}
    >
      <p>
        Para no perder nunca tu diario si cambias de teléfono o de correo. Se cifra en tu teléfono con una
        palabra clave que sólo sabes tú: ni nosotros podemos leerlo.
      </p>
      {!eligiendo && (
        <Boton ancho className="arriba" onClick={() => setEligiendo(true)}>
          Activar la copia cifrada
        </Boton>
      )}
      {eligiendo && (
        <>
          <Palabra
            nombre="Elige tu palabra clave (mínimo 8 letras)"
            valor={palabra}
            alCambiar={setPalabra}
            nueva
          />
          {palabra && palabra.length < MINIMO && (
            <p className="nota mt-2">Tiene que tener al menos 8 letras.</p>
          )}
          <Palabra nombre="Repítela" valor={otraVez} alCambiar={setOtraVez} nueva />
          {otraVez && palabra !== otraVez && <p className="nota mt-2">No son iguales.</p>}
          <p className="arriba">
            ⚠️ <b className="font-fuerte">Apúntala en un lugar seguro.</b> Si la olvidas, nadie puede abrir la
            copia (ni nosotros). El diario de este teléfono no se toca.
          </p>
          {fallo && (
            <p className="perdido mt-3" role="alert">
              {fallo}
            </p>
          )}
          <Boton tipo="submit" ancho className="arriba" deshabilitado={cifrando || !vale}>
            {cifrando ? 'Cifrando…' : 'Activar'}
          </Boton>
        </>
      )}
    </form>
  )
}

/**
 * Can stand below the components that use it: they read it when rendering, once the module has
 * finished loading.
 */
const ES_GRANDE = 'Tu diario es muy grande para la copia. Usa «📦 Tus datos → Exportar».'

interface PropsPalabra {
  nombre: string
  valor: string
  alCambiar: (valor: string) => void
  /**
   * Tells password managers whether to suggest a new password or fill in the saved one.
   */
  nueva?: boolean
}

function Palabra({ nombre, valor, alCambiar, nueva }: PropsPalabra) {
  return (
    <div className="arriba">
      <ConEtiqueta etiqueta={nombre}>
        <Entrada
          type="password"
          autoComplete={nueva ? 'new-password' : 'current-password'}
          value={valor}
          onChange={({ target }) => alCambiar(target.value)}
        />
      </ConEtiqueta>
    </div>
  )
}

const cuantas = (notas: number) => `${notas} ${notas === 1 ? 'nota' : 'notas'}`

/** «9 mar, 21:40» */
function cuando(momento: number): string {
  // Read in the phone's own time zone. getMonth counts from 0, so March is 2 and picks the third
  // name, cut to «mar»; the year is left out.
  const fecha = new Date(momento)
  return `${fecha.getDate()} ${NOMBRES_MESES[fecha.getMonth()].slice(0, 3)}, ${horaDe(fecha)}`
}
