/*
 * Draws a profile for reading: who the person is, their verse and their figures, with a button to
 * edit below. The pieces are exported separately and take only data, so each can be used without
 * the card. Optional texts that are missing leave out their line, whereas the three figures keep
 * their place even before they have been counted.
 */
import { NOMBRES_MESES } from '../../../shell/fechas.ts'
import { Boton } from '../../../shell/kit/Boton.tsx'
import { Cara } from '../../../shell/kit/Cara.tsx'
import type { Cifras } from '../../cuenta/guardarPerfil.ts'
import type { PerfilUsuario } from '../../cuenta/perfil.ts'
import { Cifra } from '../Cifra.tsx'

interface Props {
  perfil: PerfilUsuario
  /** Faltan hasta que se cuentan. */
  cifras?: Cifras
  onEditar: () => void
}

/** El perfil propio, tal como lo ven los demás. */
export function TarjetaPerfil({ perfil, cifras, onEditar }: Props) {
  return (
    <section>
      <CabezaPerfil perfil={perfil} />
      <VersiculoPerfil perfil={perfil} />
      <CifrasPerfil {...cifras} />
      {!perfil.muestraRachas && <p className="nota mt-2">Estas cifras son tuyas. No las ve nadie más.</p>}
      <Boton ancho className="arriba" onClick={onEditar}>
        Editar mi perfil
      </Boton>
    </section>
  )
}

/** Quién es, de dónde y desde cuándo. */
export function CabezaPerfil({ perfil }: { perfil: PerfilUsuario }) {
  const { uid, nombre, usuario, foto, ciudad, pais, desde } = perfil
  // Dropping the blanks avoids a stray comma: 'Caracas' and 'Venezuela' give 'Caracas, Venezuela',
  // the country alone gives 'Venezuela', and neither gives an empty text that hides the line.
  const lugar = [ciudad, pais].filter(Boolean).join(', ')
  return (
    <div className="grid grid-cols-[80px_minmax(0,1fr)] items-center gap-5">
      <Cara uid={uid} nombre={nombre} foto={foto} lado={80} />
      <div className="grid gap-0.5">
        <h2 className="titulo">{nombre}</h2>
        <p className="nota">@{usuario}</p>
        {lugar && <p className="nota">{lugar}</p>}
        {desde && <p className="nota">en Pradelo desde {mesDe(desde)}</p>}
      </div>
    </div>
  )
}

/** El versículo que lleva por delante, si lo ha puesto. */
export function VersiculoPerfil({ perfil: { versiculo, cita } }: { perfil: PerfilUsuario }) {
  // A reference without a verse is not shown either.
  if (!versiculo) return null
  return (
    <figure className="mt-6">
      <blockquote className="escritura">«{versiculo}»</blockquote>
      {cita && <figcaption className="nota">— {cita}</figcaption>}
    </figure>
  )
}

/** «marzo de 2026» */
function mesDe(momento: number): string {
  // Months count from zero, so index 2 has to be 'marzo' in `NOMBRES_MESES`. The device's time
  // zone applies: a moment near midnight at the end of a month can read as a different month
  // elsewhere.
  const fecha = new Date(momento)
  return `${NOMBRES_MESES[fecha.getMonth()]} de ${fecha.getFullYear()}`
}

/**
 * `Partial` because the card spreads `cifras` while it may still be undefined; each figure then
 * receives `undefined`, not zero.
 */
export function CifrasPerfil({ racha, diasEnPie, cumplidos }: Partial<Cifras>) {
  return (
    <dl className="mt-6 flex flex-wrap justify-between gap-3">
      <Cifra valor={racha} etiqueta="racha" acento />
      <Cifra valor={diasEnPie} etiqueta="días en Pradelo" />
      <Cifra valor={cumplidos} etiqueta="cumplidos" />
    </dl>
  )
}
