import { IconoPestana } from './iconos.tsx'

interface Props {
  activo: boolean
  enVivo: boolean
  onClick: () => void
}

/** La pestaña del medio, que avisa de una reunión en vivo. */
export function BotonJuntos({ activo, enVivo, onClick }: Props) {
  return (
    <button
      type="button"
      className={enVivo ? 'juntos en-vivo toque' : 'juntos toque'}
      aria-current={activo ? 'page' : undefined}
      aria-label={
        enVivo ? 'Juntos: hay una reunión en vivo ahora' : 'Juntos: tus comunidades y las reuniones en vivo'
      }
      onClick={onClick}
    >
      {enVivo && <em>EN VIVO</em>}
      <span className="disco">
        <IconoPestana id="comunidad" />
      </span>
      Juntos
    </button>
  )
}
