import { type ReactNode, useEffect, useState } from 'react'
import type { DatosLocales } from '../../documento/tipos.ts'
import type { UsuarioSesion } from '../../nube/sesion.ts'
import { TarjetaCopiaNube } from '../../rutina/copia/TarjetaCopiaNube.tsx'
import type { Aparte } from '../../rutina/datos/misDatos.ts'
import { TarjetaMisDatos } from '../../rutina/datos/TarjetaMisDatos.tsx'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { ActividadDePerfil } from '../actividad/ActividadDePerfil.tsx'
import { QueComparto } from '../actividad/QueComparto.tsx'
import { RestaurarMisRachas } from '../asistencia/RestaurarRacha.tsx'
import { comoFallo } from '../cuenta/comoFallo.ts'
import type { Cifras } from '../cuenta/guardarPerfil.ts'
import { leerPerfil, type PerfilUsuario } from '../cuenta/perfil.ts'
import { BotonSalir } from './BotonSalir.tsx'
import { SeccionMisHermanos } from './hermanos/SeccionMisHermanos.tsx'
import { TarjetaBloqueados } from './hermanos/TarjetaBloqueados.tsx'
import { TeHanPedido } from './hermanos/TeHanPedido.tsx'
import { usarMisHermanos } from './hermanos/usarMisHermanos.ts'
import { EditorPerfil } from './perfil/EditorPerfil.tsx'
import { TarjetaPerfil } from './perfil/TarjetaPerfil.tsx'
import { usarPublicarCifras } from './perfil/usarPublicarCifras.ts'
import { TarjetaCerrar } from './TarjetaCerrar.tsx'
import { TarjetaRachaDevocional } from './TarjetaRachaDevocional.tsx'

export interface PropsCuenta {
  /** Faltan hasta que se cuentan. */
  cifras?: Cifras
  datos: DatosLocales
  aparte: Aparte
  /** Las de toda la aplicación. */
  rachas?: ReactNode
  /** Dice si cupo en el teléfono; si no, todo sigue como estaba. */
  onReemplazar: (datos: DatosLocales) => boolean
  /** Borra la cuenta, y lo que haya de ella en cada parte. */
  onBorrar: (uid: string, usuario: string) => Promise<void>
  /** El sitio al que iba quien tuvo que parar a crear su cuenta. */
  adondeIba?: string
}

interface Props extends PropsCuenta {
  cuenta: UsuarioSesion
}

/** La cuenta de quien está dentro. A quien aún no tiene perfil se le abre el editor. */
export function ConCuenta(props: Props) {
  const { cuenta, cifras } = props
  const perfil = usarPregunta(leerPerfil, cuenta.uid)
  const [editando, setEditando] = useState(false)
  const editar = () => setEditando(true)
  const sinPerfil = perfil.valor === null
  useEffect(() => {
    if (sinPerfil) setEditando(true)
  }, [sinPerfil])
  usarPublicarCifras(perfil.valor, cifras)

  if (perfil.fase === 'cargando') return <Espera>Un momento…</Espera>
  // Aquí no se ofrece el editor: guardar un perfil nuevo encima del que no se pudo leer lo perdería.
  if (perfil.fase === 'fallo') {
    return (
      <>
        <Perdido accion={{ texto: 'Reintentar', hacer: perfil.repetir }}>{comoFallo(perfil.error)}</Perdido>
        {props.rachas}
        <TarjetaMisDatos {...props} />
      </>
    )
  }
  return (
    <>
      {perfil.valor ? (
        <ConPerfil {...props} perfil={perfil.valor} onEditar={editar} />
      ) : (
        <SinPerfil onCompletar={editar} />
      )}
      {editando && (
        <EditorPerfil
          cuenta={cuenta}
          perfil={perfil.valor}
          adondeIba={props.adondeIba}
          onCerrar={() => setEditando(false)}
        />
      )}
    </>
  )
}

function ConPerfil(props: Props & { perfil: PerfilUsuario; onEditar: () => void }) {
  const { perfil, cifras, datos, aparte, onEditar, onReemplazar } = props
  const hermanos = usarMisHermanos(perfil)
  const cuantos = hermanos.lista.valor && `${hermanos.aceptados.length} · `
  return (
    <>
      <TarjetaPerfil perfil={perfil} cifras={cifras} onEditar={onEditar} />
      <div className="grupo">
        <TeHanPedido {...hermanos} />
        <Desplegable id="cuenta-hermanos" titulo="👥 tus hermanos" resumen={<>{cuantos}buscar a otro</>}>
          <SeccionMisHermanos hermanos={hermanos} />
          <TarjetaBloqueados />
        </Desplegable>
        <Desplegable id="cuenta-rachas" titulo="🔥 tus rachas" resumen="Tus días seguidos y tus insignias">
          {props.rachas}
          <TarjetaRachaDevocional />
          <RestaurarMisRachas />
        </Desplegable>
        <Desplegable
          id="cuenta-actividad"
          titulo="📣 tu actividad"
          resumen="Lo que ven tus hermanos en tu perfil"
        >
          <QueComparto />
          <ActividadDePerfil uid={perfil.uid} foto={perfil.foto} />
        </Desplegable>
        <Desplegable
          id="cuenta-datos"
          titulo="📦 copia y datos"
          resumen="Para no perder nada al cambiar de teléfono"
        >
          <TarjetaCopiaNube uid={perfil.uid} datos={datos} onReemplazar={onReemplazar} />
          <TarjetaMisDatos datos={datos} aparte={aparte} onReemplazar={onReemplazar} />
        </Desplegable>
        <Desplegable id="cuenta-cerrar" titulo="🚪 cerrar" resumen="Salir o borrar la cuenta">
          <TarjetaCerrar perfil={perfil} onBorrar={props.onBorrar} />
        </Desplegable>
      </div>
    </>
  )
}

/** Lo que queda a la vista de quien dejó el perfil para luego. */
function SinPerfil({ onCompletar }: { onCompletar: () => void }) {
  return (
    <>
      <h2 className="titulo">Completa tu perfil</h2>
      <p className="mt-2">
        Tu nombre como te conocen en el grupo y un usuario. Sin él no puedes entrar a la sala ni leer en el
        devocional.
      </p>
      <Boton variante="fuerte" ancho className="arriba" onClick={onCompletar}>
        Completar mi perfil
      </Boton>
      {/* Quien entró con la cuenta que no era no tiene por qué hacerle un perfil para poder salir de ella. */}
      <BotonSalir variante="fantasma" />
    </>
  )
}
