import { usarMinuto } from '../../shell/estado/reloj.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { fechaEnPalabras } from '../../shell/fechas.ts'
import { Vacio } from '../../shell/kit/estados.tsx'

export function PantallaHoy() {
  const nombre = usarSesion(({ yo }) => yo?.nombre)
  const saludo = usarMinuto(ahora => saludoDe(ahora, nombre))
  const fecha = usarMinuto(fechaEnPalabras)
  return (
    <>
      <header className="cabeza">
        <p className="nota">{saludo}</p>
        <h1>{fecha}</h1>
      </header>
      <section className="grupo">
        <Vacio>Sin bloques para este día.</Vacio>
      </section>
    </>
  )
}

/** «Buenos días, Marta ☀» */
function saludoDe(ahora: Date, nombre?: string): string {
  const hora = ahora.getHours()
  const [saludo, signo] =
    hora < 12 ? ['Buenos días', '☀'] : hora < 19 ? ['Buenas tardes', '🙏'] : ['Buenas noches', '🌙']
  const persona = nombre && nombre !== 'Hermano' ? `, ${nombre.split(' ')[0]}` : ''
  return `${saludo}${persona} ${signo}`
}
