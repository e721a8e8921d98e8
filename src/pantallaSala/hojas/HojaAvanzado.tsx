import CircleStop from 'lucide-react/icons/circle-stop'
import Disc from 'lucide-react/icons/disc'
import GraduationCap from 'lucide-react/icons/graduation-cap'
import { dejarDeGrabar } from '../../salas/direccion/decidir.ts'
import { llevaLaReunion, puedeDejarDeGrabar } from '../../salas/direccion/quien.ts'
import { type EnSala, type Mirada, poner, usarEnSala } from '../../salas/enSala/estado.ts'
import { enTelefono } from '../../shell/enTelefono.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { Volver } from '../../shell/pantallas/Subpantalla.tsx'
import { pedirTaller } from '../../taller/estado.ts'
import { FilaEnVivo, usarSePuedeTransmitir } from '../enVivo/FilaEnVivo.tsx'
import { cambiarDeVista, usarVistaClasica } from '../vista/cual.ts'
import { HojaSala } from './HojaSala.tsx'
import { abrirHoja, cerrarHoja } from './hojas.ts'
import { LoDecidido } from './LoDecidido.tsx'

const graba = (sala: EnSala) => enTelefono() && llevaLaReunion(sala)
const llevaPradelo = ({ derechos }: EnSala) => derechos.dueno

export function usarHayAvanzado() {
  const dirijo = usarEnSala(sala => graba(sala) || puedeDejarDeGrabar(sala) || llevaPradelo(sala))
  const transmito = usarSePuedeTransmitir()
  return dirijo || transmito
}

/** Lo que pocos usan, y pocas veces. */
export const HojaAvanzado = () => (
  <HojaSala nombre="Avanzado">
    <Volver volverA="Más" onVolver={() => abrirHoja('mas')} />
    <h2 className="titulo">Avanzado</h2>
    <LoDecidido />
    <Avanzado />
  </HojaSala>
)

export function Avanzado() {
  const puedeGrabar = usarEnSala(graba)
  const puedeParar = usarEnSala(puedeDejarDeGrabar)
  const haceTalleres = usarEnSala(llevaPradelo)
  return (
    <>
      <ul className="lista corta mt-3">
        {puedeGrabar && (
          <li>
            <Fila margen={<Disc />} nombre="Grabar la reunión" onClick={() => abrirHoja('grabar')} />
          </li>
        )}
        {puedeParar && (
          <li>
            <Fila margen={<CircleStop />} nombre="Parar la grabación" onClick={dejarDeGrabar} />
          </li>
        )}
        <FilaEnVivo />
        {haceTalleres && (
          <li>
            <Fila
              margen={<GraduationCap />}
              nombre="Taller Conversaciones"
              onClick={() => {
                cerrarHoja()
                pedirTaller()
              }}
            />
          </li>
        )}
      </ul>
      <VerComo />
      <QueVista />
    </>
  )
}

const MIRADAS: { valor: Mirada | 'yo'; texto: string }[] = [
  { valor: 'yo', texto: 'Yo' },
  { valor: 'moderador', texto: 'Moderador' },
  { valor: 'hermano', texto: 'Hermano' },
]

function VerComo() {
  const seOfrece = usarEnSala(({ derechos, ficha }) => derechos.dueno && ficha?.tipo === 'devocional')
  // Con otros ojos se ve la sala de los demás, que es la de ahora.
  const laDeAntes = usarVistaClasica()
  if (!seOfrece || laDeAntes) return null
  return (
    <section className="indice-de">
      <Etiqueta como="h3">ver como</Etiqueta>
      <p className="nota">Cómo ven la sala los demás. Tus permisos no cambian.</p>
      <Opciones
        nombre="Ver la sala como"
        reparto="tres"
        valor="yo"
        alElegir={como => {
          darTacto('suave')
          poner({ verComo: como === 'yo' ? undefined : como })
        }}
        opciones={MIRADAS}
      />
    </section>
  )
}

/** Sólo para quien lleva la aplicación: la sala de ahora, o la de antes. */
function QueVista() {
  const laDeAntes = usarVistaClasica()
  const seOfrece = usarEnSala(({ derechos, ficha }) => derechos.dueno && ficha?.tipo === 'devocional')
  if (!seOfrece && !laDeAntes) return null
  return (
    <section className="indice-de">
      <Etiqueta como="h3">✦ Sala Pradela</Etiqueta>
      <p className="nota mb-3">
        {laDeAntes
          ? 'Ahora ves la de antes; los demás, la renovada.'
          : 'La sala renovada: la ven todos en el devocional.'}
      </p>
      <Boton
        ancho
        onClick={() => {
          cambiarDeVista()
          cerrarHoja()
        }}
      >
        {laDeAntes ? '✦ Usar Pradela' : 'Volver a la de antes'}
      </Boton>
    </section>
  )
}
