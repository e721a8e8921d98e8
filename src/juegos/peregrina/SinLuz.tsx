/** La lámpara se apagó. Nadie se queda fuera: se ora, y vuelve a encenderse. */
export const SinLuz = () => (
  <div className="abajo">
    <h1 className="nombre" role="status">
      La lámpara se apagó
    </h1>
    <p className="mt-2 text-pretty">Natán: «No pasa nada. Oremos juntos, y el Señor nos dará su luz».</p>
    <p className="oremos">
      Señor, Tú eres nuestra luz. Danos fuerzas para seguir juntos el camino. En el nombre de Jesús, amén.
    </p>
  </div>
)
