/** Cómo se pone la versión nueva en cada teléfono, paso a paso. */

export const MARCAS = {
  xiaomi: 'Xiaomi, Redmi o POCO',
  samsung: 'Samsung',
  motorola: 'Motorola',
  huawei: 'Huawei u Honor',
  transsion: 'Tecno, Infinix o itel',
  oppo: 'OPPO, realme, vivo u OnePlus',
  iphone: 'iPhone',
  android: 'Android',
}
/**
 * Taken from the keys of MARCAS, so a brand added there stops EN_MEDIO from compiling until it has
 * its own steps.
 */
export type Marca = keyof typeof MARCAS

/** Por lo que el teléfono dice de sí, la primera que coincida. */
const SE_LLAMA: [RegExp, Marca][] = [
  [/iphone|ipad|ios/, 'iphone'],
  [/xiaomi|redmi|poco/, 'xiaomi'],
  [/samsung|sm-[a-z]/, 'samsung'],
  [/motorola|moto/, 'motorola'],
  [/huawei|honor/, 'huawei'],
  [/tecno|infinix|itel/, 'transsion'],
  [/oppo|realme|oneplus|vivo/, 'oppo'],
]

/**
 * Takes a bare model or a whole user agent. It is lowercased first because the patterns are in
 * lower case: «SM-A515F» becomes «sm-a515f», which fits the Samsung one.
 */
export function marcaDe(telefono: string): Marca {
  const dicho = telefono.toLowerCase()
  // The order of SE_LLAMA decides when two patterns fit. With no match, as for «Pixel 7», find
  // gives undefined and the general Android steps apply.
  return SE_LLAMA.find(([patron]) => patron.test(dicho))?.[1] ?? 'android'
}

const AL_EMPEZAR = [
  'Abre Pradelo y toca «Actualizar» (sale solo al abrir la app, y también aquí abajo).',
  'Espera a que la barra llegue al 100 %: son unos 38 MB. Mejor con wifi.',
]
/**
 * Shared by the Android lists except Huawei's, which has an AppGallery warning instead.
 */
const SI_PROTEGE =
  'Si sale «Play Protect» o «App bloqueada»: toca «Más detalles» y luego «Instalar de todas formas». Pradelo es segura: aún no está en la tienda, por eso Google pregunta.'
const AL_ACABAR = [
  'Toca «Actualizar» o «Instalar» en la ventana de Android.',
  'Al terminar, toca «Abrir». Tus rachas, tus alarmas y tu diario siguen ahí.',
]
const DE_CUALQUIERA = [
  'Si Android pide permiso para instalar apps de esta fuente: toca «Ajustes», activa «Permitir de esta fuente» y vuelve atrás.',
  SI_PROTEGE,
]
const PIDE_PERMISO =
  'Si pide permiso para instalar apps de esta fuente: toca «Ajustes», actívalo y vuelve atrás.'

/**
 * What goes between AL_EMPEZAR and AL_ACABAR. iPhone is excluded from the type because its steps
 * are not built from this table. Motorola and general Android point to the same array, so changing
 * it in place would alter both.
 */
const EN_MEDIO: Record<Exclude<Marca, 'iphone'>, string[]> = {
  xiaomi: [
    'Si sale «Por tu seguridad, el teléfono no puede instalar apps de esta fuente»: toca «Ajustes», activa «Permitir de esta fuente» y vuelve atrás.',
    'Xiaomi analiza la app («Analizando…»). Espera y toca «Instalar de todos modos» o «Continuar».',
    SI_PROTEGE,
  ],
  samsung: [
    'Si sale «Por tu seguridad, tu teléfono no puede instalar apps desconocidas de esta fuente»: toca «Ajustes», activa «Permitir de esta fuente» y vuelve atrás.',
    'Si sale «Auto Blocker» (Bloqueador automático) y no deja instalar: Ajustes → Seguridad y privacidad → Bloqueador automático → desactívalo un momento.',
    SI_PROTEGE,
  ],
  huawei: [
    'Si sale «Instalación bloqueada»: toca «Ajustes» y activa «Permitir de esta fuente».',
    'Si AppGallery avisa de «app no verificada» o «riesgo»: toca «Más» o «Detalles» y luego «Instalar de todos modos».',
  ],
  transsion: [
    PIDE_PERMISO,
    'Si sale un «Escaneo de seguridad» del teléfono: espera y toca «Instalar» o «Continuar instalación».',
    SI_PROTEGE,
  ],
  oppo: [
    PIDE_PERMISO,
    'Si el teléfono pide «Verificar» o tu contraseña de la cuenta para instalar, ponla, o toca «Instalar de todos modos».',
    SI_PROTEGE,
  ],
  motorola: DE_CUALQUIERA,
  android: DE_CUALQUIERA,
}

/**
 * For Android brands the list is opening, brand steps and closing, copied into a new array:
 * Samsung gets 2 + 3 + 2 = 7. The address is read only for iPhone and must then be a full one,
 * since new URL throws without a scheme.
 */
export function pasosPara(marca: Marca, sitio: string): { pasos: string[]; ojo: string } {
  // The comparison also narrows marca, which is what lets EN_MEDIO be indexed by it.
  if (marca !== 'iphone')
    return {
      pasos: [...AL_EMPEZAR, ...EN_MEDIO[marca], ...AL_ACABAR],
      ojo: 'Nunca desinstales Pradelo para actualizar: se instala encima, sin perder nada. Si la desinstalas, se borra lo que guardaste en el teléfono.',
    }
  return {
    pasos: [
      `En iPhone, Pradelo se usa desde Safari: abre ${new URL(sitio).hostname}.`,
      'Toca el botón de compartir (el cuadrado con la flecha hacia arriba).',
      'Elige «Agregar a pantalla de inicio» y luego «Agregar».',
      'Ábrela siempre desde ese icono: se actualiza sola, sin hacer nada.',
    ],
    ojo: 'En iPhone no hay que descargar nada: la app se pone al día cada vez que la abres.',
  }
}
