import type { VozLectora } from './catalogo.ts'

const IDIOMA = 'es-US'

/** Falta en algunos navegadores. */
export const sintesis = (): SpeechSynthesis | undefined => globalThis.speechSynthesis

// Llegan un poco después de la primera vez que se piden: así ya están cuando se toque «Escuchar».
sintesis()?.getVoices()

const vozDe = (nombre: string) =>
  sintesis()
    ?.getVoices()
    .find(({ name }) => name === nombre)

/** Si no se eligió ninguna, puede tocar cualquiera de las que hay. */
export function porInternet(nombre: string) {
  const elegida = vozDe(nombre)
  const posibles = elegida ? [elegida] : speechSynthesis.getVoices()
  return posibles.some(({ localService }) => !localService)
}

export function prepararDicho(texto: string, nombre: string, velocidad: number) {
  const dicho = new SpeechSynthesisUtterance(texto)
  const voz = vozDe(nombre)
  if (voz) dicho.voice = voz
  dicho.lang = voz?.lang || IDIOMA
  dicho.rate = velocidad
  return dicho
}

/** Las que hablan español. */
export async function vocesDelNavegador(): Promise<Omit<VozLectora, 'genero'>[]> {
  const quien = sintesis()
  if (!quien) return []
  if (quien.getVoices().length === 0) await lleguenLasVoces(quien)
  return quien
    .getVoices()
    .filter(({ lang }) => /^es/i.test(lang))
    .map(({ name, lang, localService }) => {
      // Android escribe «es_MX».
      const idioma = lang.replace('_', '-')
      return { nombre: name, idioma, latina: !/es-ES/i.test(idioma), red: !localService, instalada: true }
    })
}

/** Un navegador recién abierto las trae un poco después, o no tiene ninguna. */
function lleguenLasVoces(quien: SpeechSynthesis) {
  return new Promise<unknown>(seguir => {
    quien.addEventListener('voiceschanged', seguir, { once: true })
    setTimeout(seguir, 400)
  })
}
