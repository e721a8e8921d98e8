/*
 * Draws the next vigil as a row that opens a sheet with the upcoming ones. Without an account uid
 * nothing is drawn, and the inner component keeps its hooks from running in that case. The vigils
 * are recomputed from the clock on each render, and the id of the first one is the key for asking
 * who has signed up.
 */
import { useState } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha, diasEntre } from '../../shell/fechas.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { conMayuscula } from '../../shell/textos.ts'
import { miZona } from '../../shell/zonas.ts'
import { cuentaAtras, enLaZona, fechaBonita, proximasVigilias } from './calendario.ts'
import { HojaVigilia } from './HojaVigilia.tsx'
import { leerInscritos } from './inscritos.ts'

/** La próxima vigilia de oración, y si se va a ella. */
export function TarjetaVigilia() {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  return yo ? <ConCuenta yo={yo} /> : null
}

function ConCuenta({ yo }: { yo: string }) {
  const ahora = usarMinuto(ahora => ahora)
  const [abierta, setAbierta] = useState(false)
  const vigilias = proximasVigilias(ahora.getTime())
  const [vigilia] = vigilias
  const { valor: inscritos } = usarPregunta(leerInscritos, vigilia.id)

  const { dia } = enLaZona(vigilia, miZona())
  // Checking the start is enough: proximasVigilias drops a vigil once its fin is reached, so this
  // stays true from inicio until then.
  const enMarcha = ahora.getTime() >= vigilia.inicio
  const falta = enMarcha ? 'Ahora mismo' : cuentaAtras(diasEntre(claveDeFecha(ahora), dia))
  return (
    <section className="lista corta grupo">
      <Fila
        nombre="🔥 Vigilia de oración"
        detalle={`${conMayuscula(fechaBonita(dia))} · ${falta.toLowerCase()}`}
        tono={enMarcha ? 'vivo' : undefined}
        acto={inscritos && yo in inscritos ? <span className="vivo">✓ Inscrito</span> : 'Ver'}
        onClick={() => setAbierta(true)}
      />
      {abierta && (
        <HojaVigilia {...{ vigilias, yo, falta }} inscritos={inscritos} alCerrar={() => setAbierta(false)} />
      )}
    </section>
  )
}
