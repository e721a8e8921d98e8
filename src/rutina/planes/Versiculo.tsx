/** Un versículo con su cita. Los planes de antes pueden no traerlo. */
export function Versiculo({ versiculo, cita }: { versiculo?: string; cita?: string }) {
  if (!versiculo) return null
  return (
    <figure className="cita-plan arriba">
      <blockquote className="escritura">«{versiculo}»</blockquote>
      <figcaption className="nota">{cita}</figcaption>
    </figure>
  )
}
