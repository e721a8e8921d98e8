import { IconoPestana } from './iconos.tsx'

interface Props {
  activo: boolean
  enVivo: boolean
  /** Cuántos esperan ahí una respuesta. */
  esperan?: number
  onClick: () => void
}

/** La pestaña del medio, que avisa de una reunión en vivo. */
export function BotonJuntos({ activo, enVivo, esperan = 0, onClick }: Props) {
  return (
    <button
      type="button"
      className={enVivo ? 'juntos en-vivo toque' : 'juntos toque'}
      aria-current={activo ? 'page' : undefined}
      aria-label={
        enVivo ? 'Juntos: hay una reunión en vivo ahora' : 'Juntos: tus comunidades y las reuniones en vivo'
      }
      aria-description={esperan ? `${esperan} por atender` : undefined}
      onClick={onClick}
    >
      {enVivo && <em>EN VIVO</em>}
      <span className="disco">
        <IconoPestana id="comunidad" />
        {esperan > 0 && <i />}
      </span>
      Juntos
    </button>
  )
}
