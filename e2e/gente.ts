import type { Page } from 'playwright-core'
import { beforeEach } from 'vitest'
import { abrirPradelo, yaInvitada } from './apoyo.ts'
import { yaDentro } from './dentro.ts'
import { TELEFONO_QUIETO } from './navegador.ts'

export const boton = (pagina: Page, name: string | RegExp) =>
  pagina.getByRole('button', { name, exact: true })

/** Pradelo con su gente de ejemplo, que lleva Marta, y varios teléfonos con que mirarlo. */
export function abrirConGente() {
  const pradelo = abrirPradelo()
  beforeEach(() => pradelo.base.escribir({ 'moderadores/ejemplo-marta': { dueno: true } }))

  /** El teléfono de alguien a quien ya se invitó a todo. */
  async function abrirTelefono(nombre?: string, hora?: string | Date): Promise<Page> {
    const storageState = nombre ? await yaDentro(pradelo.origen, nombre) : undefined
    const telefono = await pradelo.navegador.newContext({ ...TELEFONO_QUIETO, storageState })
    if (hora) await telefono.clock.install({ time: hora })
    await telefono.addInitScript(yaInvitada)
    const pagina = await telefono.newPage()
    await pagina.goto(pradelo.origen)
    return pagina
  }

  return Object.assign(pradelo, {
    /** Alguien que ya tenía su cuenta abierta. */
    entrar: (nombre: string, hora?: string | Date) => abrirTelefono(nombre, hora),

    /** Alguien nuevo, que se queda en la pantalla de su cuenta. */
    async estrenarCuenta(nombre: string, correo: string) {
      const pagina = await abrirTelefono()
      await irAMiCuenta(pagina)
      await pagina.getByRole('checkbox', { name: 'Confirmo que tengo 18 años o más' }).check()
      await boton(pagina, 'Entrar con Google').click()
      await boton(pagina, 'Otra cuenta').click()
      await pagina.getByLabel('Cómo te llamas').fill(nombre)
      await pagina.getByLabel('Tu correo').fill(correo)
      await boton(pagina, 'Entrar').click()
      await boton(pagina, 'Guardar').click()
      await boton(pagina, 'Editar mi perfil').waitFor()
      return pagina
    },
  })
}

export async function irAMiCuenta(pagina: Page) {
  await boton(pagina, 'Más').click()
  await boton(pagina, /^Mi cuenta/).click()
}

export async function irAJuntos(pagina: Page, seccion: string) {
  await boton(pagina, /^Juntos/).click()
  // Detrás puede ir cuántos esperan.
  await boton(pagina, new RegExp(`^${seccion}`))
    .first()
    .click()
}
