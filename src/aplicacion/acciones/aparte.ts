import { guardarPlanesCortos, leerPlanesCortos } from '../../bibliaApp/planesCortos/planes.ts'
import { guardarResaltes, leerResaltes } from '../../devocional/resaltes.ts'
import { guardarLeidos, leerLeidos } from '../../documento/devocionalLeido.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import type { Aparte } from '../../rutina/datos/misDatos.ts'
import { guardarFavoritas, leerFavoritas } from '../../shell/compartir/favoritas.ts'
import { sacarTallerMio, traerTallerMio } from '../../taller/cuaderno/cuaderno.ts'

const quien = () => usarCuenta.getState()?.uid ?? ''

/** Cada cosa, con cómo se lee y cómo vuelve a su sitio: quien la guarda sabe qué vale de lo que llega. */
const COSAS: Record<string, [leer: () => unknown, poner: (valor: unknown) => void]> = {
  frases: [leerFavoritas, guardarFavoritas],
  devocionales: [leerLeidos, guardarLeidos],
  resaltes: [leerResaltes, guardarResaltes],
  planesCortos: [leerPlanesCortos, guardarPlanesCortos],
  taller: [() => sacarTallerMio(quien()), valor => traerTallerMio(quien(), valor)],
}

/** Lo que la persona guardó fuera del documento, para el archivo con sus datos. */
export const APARTE: Aparte = {
  leer: () => Object.fromEntries(Object.entries(COSAS).map(([nombre, [leer]]) => [nombre, leer()])),
  poner(guardado) {
    for (const [nombre, [, poner]] of Object.entries(COSAS)) {
      const valor = guardado[nombre]
      if (valor !== undefined) poner(valor)
    }
  },
}
