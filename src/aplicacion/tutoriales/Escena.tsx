import type { PasoTutorial } from './tutoriales.ts'

/** El mismo teléfono de rayas en cada paso, con una sola cosa encendida: la que se toca. */
export function Escena({ toca, junto, hora, ideas }: PasoTutorial['escena']) {
  if (ideas) {
    return (
      <ul className="ideas">
        {ideas.map(idea => (
          <li key={idea}>{idea}</li>
        ))}
      </ul>
    )
  }
  return (
    <div className="telefono">
      {hora ? (
        <b>{hora}</b>
      ) : (
        <>
          <i />
          <i />
        </>
      )}
      <p>
        <span className="aqui">
          {toca}
          <span className="dedo">👆</span>
        </span>
        {junto && <span>{junto}</span>}
      </p>
      <i />
      <i />
      <i />
    </div>
  )
}
