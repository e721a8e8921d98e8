import { useState } from 'react'
import { usarPuedoModerar } from '../../personas/cuenta/moderar.ts'
import { esAppNativa } from '../../rutina/telefono/avisos.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { fraseDeFallo } from '../../shell/errores.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { conMayuscula } from '../../shell/textos.ts'
import { horaEnZona, miZona } from '../../shell/zonas.ts'
import { type CitaVigilia, enLaZona, fechaBonita, VIGILIA } from './calendario.ts'
import { type Inscritos, inscribirme } from './inscritos.ts'
import { RecordarVigilia } from './RecordarVigilia.tsx'

interface Props {
  /** La próxima, y las que la siguen. */
  vigilias: CitaVigilia[]
  /** Falta mientras no se sabe. */
  inscritos?: Inscritos
  yo: string
  /** «Faltan 4 días» */
  falta: string
  alCerrar: () => void
}

/** Una vigilia: cuándo es donde está quien la mira, quiénes van, y decir si se va. */
export function HojaVigilia({ vigilias, inscritos, yo, falta, alCerrar }: Props) {
  const [vigilia, ...siguientes] = vigilias
  const [guardando, setGuardando] = useState(false)
  const [fallo, setFallo] = useState('')
  const crea = usarPuedoModerar('crear')
  const zona = miZona()
  const { dia, horario } = enLaZona(vigilia, zona)
  const [diaDeLaSemana] = fechaBonita(vigilia.id).split(' ')
  const voy = inscritos !== undefined && yo in inscritos
  const nombres = Object.values(inscritos ?? {}).sort((uno, otro) => uno.localeCompare(otro, 'es'))

  async function cambiar() {
    setGuardando(true)
    setFallo('')
    if (!voy) darTacto('exito')
    await inscribirme(vigilia.id, !voy).catch(error =>
      setFallo(fraseDeFallo(error, FRASES, 'No se pudo. Revisa la conexión.')),
    )
    setGuardando(false)
  }

  return (
    <Hoja nombre={VIGILIA.titulo} alCerrar={alCerrar}>
      <p className="etiqueta ahora">{falta}</p>
      <h2 className="titulo">{VIGILIA.titulo}</h2>
      <p className="mt-2">
        {conMayuscula(fechaBonita(dia))}, {horario}
        {horaEnZona(vigilia.inicio, zona) !== VIGILIA.hora &&
          `; en Caracas empieza el ${diaDeLaSemana} a las ${VIGILIA.hora}`}
        .
      </p>
      <p className="nota">Cada dos meses, en la sala de Oración y ayuno.</p>
      <Boton
        variante={voy ? 'logro' : 'fuerte'}
        ancho
        className="arriba"
        deshabilitado={guardando || !inscritos}
        aria-pressed={voy}
        onClick={cambiar}
      >
        {voy ? '✓ Inscrito' : '🙋 Me inscribo'}
      </Boton>
      {voy && (
        <button type="button" className="palabra toque" disabled={guardando} onClick={cambiar}>
          Ya no puedo ir
        </button>
      )}
      {fallo && <Perdido>{fallo}</Perdido>}
      {voy && esAppNativa() && (
        <p className="nota">Te lo recordaremos cada día desde el lunes de esa semana, y una hora antes.</p>
      )}
      <p className="arriba wrap-anywhere">
        {!inscritos && '…'}
        {inscritos && nombres.length === 0 && 'Sé el primero en inscribirte'}
        {nombres.length > 0 &&
          `🙌 ${nombres.length} ${nombres.length === 1 ? 'hermano va' : 'hermanos van'}: ${nombres.join(' · ')}`}
      </p>
      <p className="nota mt-2">
        Las siguientes: {siguientes.map(una => fechaBonita(enLaZona(una, zona).dia)).join(' · ')}
      </p>
      {crea && <RecordarVigilia vigilia={vigilia} yo={yo} />}
    </Hoja>
  )
}

const FRASES = { 'sin-perfil': 'Primero completa tu perfil en Más → Mi cuenta.' }
