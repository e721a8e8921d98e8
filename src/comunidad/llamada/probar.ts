import { pedirAlPortero } from '../../nube/portero.ts'
import { leerFallo } from '../../shell/errores.ts'
import { reapuntarmeSiEstoyDentro } from './reapuntarme.ts'

declare global {
  interface AlPortero {
    '/probar': { da: { segundos: number } }
  }
}

/** Pide que este teléfono suene dentro de un momento, y devuelve lo que hay que decirle a la persona. */
export async function probarMiTimbre(): Promise<string> {
  // Con el teléfono de antes apuntado, sonaría otro.
  await reapuntarmeSiEstoyDentro()
  try {
    const { segundos } = await pedirAlPortero('/probar', {}, { siNo: NO_SE_PUDO })
    const cuantos = Number(segundos) || 0
    return cuantos > 0
      ? `Listo. En ${cuantos} segundos te sonará: cierra la app (quítala de las recientes) o apaga la pantalla, para probarlo como de verdad. Si no suena, mira abajo qué le falta a tu móvil.`
      : 'Listo: te está sonando.'
  } catch (fallo) {
    const { mensaje } = leerFallo(fallo)
    if (mensaje === 'sin-cuenta') return 'Hace falta entrar con tu cuenta.'
    // Lo que el portero explica trae su respuesta; lo demás es la red.
    return Object(Object(fallo).cause).estado ? mensaje : 'No se pudo pedir la prueba. Mira tu conexión.'
  }
}

const NO_SE_PUDO = 'No se pudo pedir la prueba. Vuelve a probar.'
