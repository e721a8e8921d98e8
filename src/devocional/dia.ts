import {
  type Campo,
  type De,
  forma,
  numero,
  numeroSiHay,
  texto,
  textoSiHay,
  textos,
  unoDe,
} from '../shell/forma.ts'
import { parte, registros } from '../shell/formaDeDentro.ts'

/** Lo que cabe en un día; lo mismo dice `firestore.rules`. */
export const LIMITES_DEVOCIONAL = { trozos: 200, tema: 300, capitulos: 40, aprendi: 20_000 }

/** Sin tope propio: sólo lo tiene el documento entero, y un turno recortado no se podría leer. */
const comoVenga: Campo<string> = {
  leer: valor => String(valor ?? ''),
  escribir: valor => valor,
  lleno: '€'.repeat(1000),
}

/** Lo que lee una persona en su turno. */
const TROZO = parte({
  tipo: unoDe('reflexion', 'pasaje', 'preguntas', 'oracion', 'recordatorio', 'comparte', 'clave'),
  /** De un pasaje, su cita: «Isaías 16:1-5». De lo demás, su título. */
  ref: comoVenga,
  /** De un pasaje, un versículo por renglón, con su número delante. */
  texto: comoVenga,
})
export type TrozoDeLectura = De<typeof TROZO>
export type TipoDeTrozo = TrozoDeLectura['tipo']

/** Un día del plan de lectura del grupo, `devocionales/{PLAN}/dias/{dia}`. */
export const DIA = forma({
  dia: numero,
  fecha: texto(10),
  tema: texto(LIMITES_DEVOCIONAL.tema),
  capitulos: textos(LIMITES_DEVOCIONAL.capitulos, 100),
  trozos: registros(LIMITES_DEVOCIONAL.trozos, TROZO),
  aprendi: textoSiHay(LIMITES_DEVOCIONAL.aprendi),
  subido: numeroSiHay,
})
export type DiaDevocional = De<typeof DIA>
