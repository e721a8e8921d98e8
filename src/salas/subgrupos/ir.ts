import { create } from 'zustand'
import { abrirCapa, usarCapas } from '../../shell/estado/capas.ts'
import { enSala, padreDe } from '../enSala/estado.ts'
import type { Subgrupo } from '../tipos.ts'
import { nombreDeGrupo } from './quien.ts'

/** Los canales de los grupos de los que uno se fue: a ésos ya no se le lleva. Se olvidan al cerrar la aplicación. */
export const usarDejados = create<readonly string[]>(() => [])

/** Prefiere quedarse en la sala principal. */
export const dejarGrupo = (canal: string) => usarDejados.setState(dejados => [...dejados, canal], true)

export const irAlGrupo = (grupo: Subgrupo) =>
  cambiarDeSala(grupo.canal, nombreDeGrupo(grupo), enSala.getState().canal)

export function irALaPrincipal() {
  const sala = enSala.getState()
  const principal = padreDe(sala)
  if (!principal) return
  dejarGrupo(sala.canal)
  cambiarDeSala(principal, 'Devocional')
}

/** Cuelga en una y entra en la otra; minimizada, sigue minimizada. */
function cambiarDeSala(canal: string, nombre: string, padre?: string) {
  const { sala } = usarCapas.getState()
  if (!sala) return
  const { quien, minimizada } = sala
  abrirCapa('sala', { canal, nombre, padre, conVoz: true, quien, minimizada })
}
