/** El nombre de lo de arriba. Como en la lista del día, tocarlo abre su editor. */
export function NombreQueSeToca({ nombre, onAbrir }: { nombre: string; onAbrir?: () => void }) {
  return (
    <h2 className="nombre">
      {onAbrir ? (
        <button
          type="button"
          className="toque -my-1 min-h-0 py-1 text-left [text-wrap:inherit]"
          onClick={onAbrir}
        >
          {nombre}
        </button>
      ) : (
        nombre
      )}
    </h2>
  )
}
