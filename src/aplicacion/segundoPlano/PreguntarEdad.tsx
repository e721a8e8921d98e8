import { useEffect, useState } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { confirmadoAqui } from '../../personas/cuenta/edad.ts'
import { PreguntaMayorEdad } from '../../personas/cuenta/PreguntaMayorEdad.tsx'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarCapas } from '../../shell/estado/capas.ts'

/** A quien tiene perfil y nunca dijo su edad se le pregunta esté donde esté: con él ya se habla con otros. */
export function PreguntarEdad() {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  const { valor: perfil } = usarPregunta(leerPerfil, yo)
  const suena = usarDisparos(({ fila }) => fila.length > 0)
  const falta = Boolean(perfil && !perfil.mayorDeEdad && !confirmadoAqui())
  // Quien contesta que no sale de su cuenta, y aún hay que despedirle.
  const [preguntado, setPreguntado] = useState<string>()
  useEffect(() => {
    if (falta) setPreguntado(yo)
  }, [falta, yo])

  // A quien busca con quién hablar no se le tapa.
  const pideAyuda = usarCapas(({ ayuda }) => Boolean(ayuda))
  if (!preguntado || suena || pideAyuda) return null
  return <PreguntaMayorEdad uid={preguntado} onCerrar={() => setPreguntado(undefined)} />
}
