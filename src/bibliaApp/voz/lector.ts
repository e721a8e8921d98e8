import type { IdVersion } from '../versiones.ts'

export const VELOCIDADES = [0.75, 1, 1.25, 1.5, 1.75, 2]

/** Lee en voz alta desde ahí, un capítulo tras otro; el versículo 0 es el título del capítulo. */
export async function reproducir(_cod: string, _cap: number, _verso = 0, _version?: IdVersion) {}
export async function pausar() {}
export async function seguir() {}
export async function parar() {}
export async function irAVerso(_verso: number) {}
export async function cambiarVelocidad(_velocidad: number) {}
export async function cambiarVoz(_nombre: string) {}
export async function muestra(_nombre: string, _velocidad: number) {}
export async function instalarVoces() {}
export async function sincronizarLector() {}
export const velocidadGuardada = () => 1
export const vozGuardada = () => ''
/** Si este navegador sabe leer en voz alta. */
export const sabeLeer = () => true
