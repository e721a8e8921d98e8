import { claveDeFecha, fechaEnPalabras } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import type { DeMas } from './juntar.ts'

interface Guardar {
  guardando: boolean
  onGuardar: () => void
}

interface OTraer extends Guardar {
  onTraer: () => void
}

export function SinCopia({ sola, guardando, onGuardar }: Guardar & { sola: boolean }) {
  return (
    <>
      <p>
        Todavía no hay ninguna.{' '}
        {sola
          ? 'Se guarda sola, sin que tengas que acordarte: unos segundos después de que cambies algo.'
          : 'La rutina de este teléfono es de otra cuenta: si es tuya, guárdala también en ésta.'}
      </p>
      <Boton ancho deshabilitado={guardando} onClick={onGuardar}>
        {guardando ? 'Guardando…' : 'Guardar ahora'}
      </Boton>
    </>
  )
}

interface Copia {
  dias: number
  bloques: number
  guardado: number
  /** Lo de este teléfono puede ser de otra persona. */
  ajena: boolean
  /** De qué trae más que este teléfono. */
  deMas?: DeMas['que']
}

export function Resumen({ dias, bloques, guardado, ...props }: OTraer & Copia) {
  const { ajena, deMas, guardando, onGuardar, onTraer } = props
  return (
    <>
      {ajena && (
        <p className="text-acento-tinta">
          Lo de este teléfono puede ser de otra persona, y no se guarda solo. Si es tuyo, puedes ponerlo en el
          lugar de tu copia.
        </p>
      )}
      {deMas && !ajena && (
        <p className="text-acento-tinta">
          Tu copia trae más {deMas === 'días' ? 'historial' : deMas} que este teléfono. Hasta que la traigas,
          no se sobrescribe sola.
        </p>
      )}
      <p>
        Guardada el {fechaEnPalabras(claveDeFecha(new Date(guardado)))}. Trae tu rutina y{' '}
        {dias > 0 ? (
          <>
            <b className="font-fuerte">
              {dias} {dias === 1 ? 'día' : 'días'}
            </b>{' '}
            de historial, con {bloques} {bloques === 1 ? 'bloque cumplido' : 'bloques cumplidos'}.
          </>
        ) : (
          'tus planes. Todavía sin días registrados.'
        )}
      </p>
      <Boton ancho onClick={onTraer}>
        Traer mi copia a este teléfono
      </Boton>
      <Boton variante="fantasma" ancho deshabilitado={guardando} onClick={onGuardar}>
        {guardando ? 'Guardando…' : 'Guardar ahora'}
      </Boton>
    </>
  )
}

interface PropsTraer {
  ajena: boolean
  onTraer: () => void
  onDejarlo: () => void
}

export function Traer({ ajena, onTraer, onDejarlo }: PropsTraer) {
  return (
    <>
      {ajena && (
        <p className="text-fallo">
          Si este teléfono es de otra persona, pierde aquí sus alarmas y su historial.
        </p>
      )}
      <p>
        Traer la copia <b className="font-fuerte">sustituye</b> la rutina y el historial de este teléfono por
        los de la copia. No se mezclan.
      </p>
      <p>Tu diario no se toca: la copia no lo trae, así que tampoco puede borrarlo.</p>
      <p>De un plan de santidad trae tus días, y no en qué caíste ni cuál es tu batalla.</p>
      <Boton ancho onClick={onTraer}>
        Sí, traerla
      </Boton>
      <Boton variante="fantasma" ancho onClick={onDejarlo}>
        Dejarlo
      </Boton>
    </>
  )
}

interface PropsSustituir extends OTraer {
  deMas: DeMas
  onDejarlo: () => void
}

export function Sustituir({ deMas, guardando, onGuardar, onTraer, onDejarlo }: PropsSustituir) {
  const { que, enLaCopia, aqui } = deMas
  return (
    <>
      <p className="text-fallo">
        Tu copia guarda {enLaCopia} {que} y este teléfono tiene {aqui}. Si guardas ahora,{' '}
        <b className="font-fuerte">la copia se queda con {aqui}</b> y el resto no vuelve.
      </p>
      <Boton ancho onClick={onTraer}>
        Mejor traer la copia
      </Boton>
      <Boton variante="fallo" ancho deshabilitado={guardando} onClick={onGuardar}>
        {guardando ? 'Guardando…' : 'Guardar igual y perder lo demás'}
      </Boton>
      <Boton variante="fantasma" ancho onClick={onDejarlo}>
        Dejarlo
      </Boton>
    </>
  )
}
