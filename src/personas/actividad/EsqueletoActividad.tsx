/** El sitio de lo que está por llegar. Llena la pantalla: nada de lo que va debajo se ve para luego irse. */
export function EsqueletoActividad() {
  return (
    <div
      role="status"
      aria-label="Cargando la actividad"
      className="asoma grid min-h-dvh content-start gap-8 py-4"
    >
      {[1, 2, 3].map(tarjeta => (
        <div key={tarjeta} className="grid grid-cols-[44px_1fr] items-center gap-4">
          <span className="size-11 rounded-full bg-superficie" />
          <span className="grid gap-2">
            <span className="h-4 w-1/2 rounded-marca bg-superficie" />
            <span className="h-4 w-4/5 rounded-marca bg-superficie" />
          </span>
        </div>
      ))}
    </div>
  )
}
