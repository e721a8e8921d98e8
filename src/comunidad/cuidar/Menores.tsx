/*
 * Lists the accounts whose owners said they are under 18 and lets the viewer correct one. `traer`
 * joins each entry with its name, and `corregir` confirms, saves the correction and then takes the
 * row off the loaded list.
 */
import { corregirEdad, listarMenores } from '../../personas/cuenta/menores.ts'
import { miNombre } from '../../personas/cuenta/perfil.ts'
import { ActoConPersona } from '../../personas/pantallaCuenta/hermanos/ActoConPersona.tsx'
import { FilaHermano } from '../../personas/pantallaCuenta/hermanos/FilaHermano.tsx'
import { mostrarAviso, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { claveDeFecha, fechaEnPalabras } from '../../shell/fechas.ts'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'

/**
 * The entries do not come with the name used here, so one lookup is made per person, all at once.
 * `Promise.all` keeps the order of the list, and a single failed lookup makes the whole load fail.
 */
const traer = async () =>
  Promise.all((await listarMenores()).map(async menor => ({ ...menor, nombre: await miNombre(menor.uid) })))

/** Quienes dijeron que tienen menos de 18, por si alguno se equivocó o ya los cumplió. */
export function Menores({ onCerrar }: { onCerrar: () => void }) {
  const { valor: menores, fase, repetir, cambiar } = usarCarga(traer, [])

  // The order matters: nothing is sent until the question is accepted, and the row goes and the
  // notice appears only once `corregirEdad` resolves. If it rejects, the list stays as it was and
  // the rejection passes to whoever called `hacer`.
  async function corregir(uid: string, nombre: string) {
    const texto = `¿Sabes que ${nombre} tiene 18 años o más? Su cuenta se abrirá otra vez, también para las salas.`
    if (!(await pedirConfirmacion(texto, { si: 'Sí, los tiene' }))) return
    await corregirEdad(uid)
    cambiar(lista => lista.filter(otro => otro.uid !== uid))
    mostrarAviso(`${nombre} ya puede entrar en su cuenta.`)
  }

  return (
    <PaginaConVuelta
      titulo="Menores de 18"
      nota="Lo dijeron ellos, y su cuenta está cerrada. Sólo lo ves tú."
      volverA="Juntos"
      alCerrar={onCerrar}
    >
      {fase === 'cargando' && <Espera />}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>No se pudo cargar.</Perdido>
      )}
      {menores?.length === 0 && <p>Nadie lo ha dicho.</p>}
      <ul className="lista [--spacing-margen:60px]">
        {menores?.map(({ uid, nombre, en }) => (
          <FilaHermano
            key={uid}
            amigo={{ uid, nombre, usuario: '' }}
            ademas={`lo dijo el ${fechaEnPalabras(claveDeFecha(new Date(en)))}`}
          >
            <ActoConPersona nombre={nombre} hacer={() => corregir(uid, nombre)}>
              Corregir
            </ActoConPersona>
          </FilaHermano>
        ))}
      </ul>
    </PaginaConVuelta>
  )
}
