import ChevronRight from 'lucide-react/icons/chevron-right'
import { useState } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarGuardar } from '../../shell/cargar/usarGuardar.ts'
import { fraseDeFallo } from '../../shell/errores.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { horaEnZona, miZona, momentoEnZona } from '../../shell/zonas.ts'
import { crearFamilia, esCodigo, type Familia, misFamilias, unirmeAFamilia } from './familias.ts'
import { PaginaFamilia } from './PaginaFamilia.tsx'

/** Una fila por cada familia, y otra para crear una o entrar con su código. */
export function FamiliaADistancia() {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  const { valor: familias } = usarPregunta(misFamilias)
  const [creando, setCreando] = useState(false)
  if (!yo || !familias) return null
  return (
    <>
      {familias.map(familia => (
        <FilaFamilia key={familia.codigo} familia={familia} yo={yo} />
      ))}
      <div>
        <Fila
          nombre="🏡 Familia a distancia"
          detalle={
            familias.length === 0 ? 'Oren juntos aunque estén lejos' : 'Crear otra, o entrar con un código'
          }
          acto={<ChevronRight className="flecha" />}
          onClick={() => setCreando(true)}
        />
        {creando && <HojaCrearOEntrar alCerrar={() => setCreando(false)} />}
      </div>
    </>
  )
}

function FilaFamilia({ familia, yo }: { familia: Familia; yo: string }) {
  const [abierta, setAbierta] = useState(false)
  const { nombre, oracion } = familia
  const hora = oracion && horaEnZona(momentoEnZona(oracion.hora, oracion.zona), miZona())
  return (
    <div>
      <Fila
        nombre={`🏡 ${nombre}`}
        detalle={hora ? `Oran juntos a las ${hora}` : 'Familia a distancia'}
        acto={<ChevronRight className="flecha" />}
        onClick={() => setAbierta(true)}
      />
      {abierta && <PaginaFamilia familia={familia} yo={yo} alCerrar={() => setAbierta(false)} />}
    </div>
  )
}

const NO_ENTRA =
  'Con ese código ahora no se puede entrar. Revisa las letras; si están bien, pregunta a quien creó la familia: quizá ya está llena.'
const SIN_CONEXION = { 'sin-conexion': 'No se pudo. Revisa la conexión.' }

function HojaCrearOEntrar({ alCerrar }: { alCerrar: () => void }) {
  const [modo, setModo] = useState<'crear' | 'unirme'>()
  const [escrito, setEscrito] = useState('')
  const { guardando, fallo, setFallo, guardar } = usarGuardar()

  function elegir(modo?: 'crear' | 'unirme') {
    setModo(modo)
    setEscrito('')
    setFallo('')
  }

  const hacer = (pedir: () => Promise<unknown>, siNo: string) =>
    guardar(
      async () => {
        await pedir()
        alCerrar()
      },
      error => fraseDeFallo(error, SIN_CONEXION, siNo),
    )

  return (
    <Hoja nombre="Familia a distancia" alCerrar={alCerrar}>
      <h2 className="titulo">Familia a distancia</h2>
      {!modo && (
        <>
          <p className="mt-3">
            ¿Tienes familia en otro país? Creen su grupo privado: oren juntos a una hora que les sirva a
            todos, y mándense notas de voz con una oración.
          </p>
          <Boton ancho className="arriba" onClick={() => elegir('crear')}>
            ＋ Crear una familia
          </Boton>
          <Boton ancho className="mt-3" onClick={() => elegir('unirme')}>
            🔑 Tengo un código
          </Boton>
        </>
      )}
      {modo === 'crear' && (
        <>
          <Entrada
            key="crear"
            className="arriba"
            autoFocus
            aria-label="Nombre de la familia"
            maxLength={40}
            placeholder="Nombre (p. ej. Familia Pérez)"
            value={escrito}
            onChange={({ currentTarget }) => setEscrito(currentTarget.value)}
          />
          <Boton
            variante="fuerte"
            ancho
            className="arriba"
            deshabilitado={guardando}
            onClick={() => hacer(() => crearFamilia(escrito), 'No se pudo crear. Revisa la conexión.')}
          >
            Crear
          </Boton>
        </>
      )}
      {modo === 'unirme' && (
        <>
          <Entrada
            key="unirme"
            className="arriba"
            autoFocus
            aria-label="El código de la familia"
            maxLength={12}
            placeholder="El código que te mandaron (8 letras)"
            autoCapitalize="characters"
            autoComplete="off"
            value={escrito}
            onChange={({ currentTarget }) => setEscrito(currentTarget.value.toUpperCase())}
          />
          <Boton
            variante="fuerte"
            ancho
            className="arriba"
            deshabilitado={guardando || (!esCodigo(escrito) && 'El código tiene 8 letras y números.')}
            onClick={() => hacer(() => unirmeAFamilia(escrito), NO_ENTRA)}
          >
            Unirme
          </Boton>
        </>
      )}
      {fallo && <Perdido>{fallo}</Perdido>}
      {modo && (
        <Boton variante="fantasma" ancho onClick={() => elegir()}>
          Cancelar
        </Boton>
      )}
    </Hoja>
  )
}
