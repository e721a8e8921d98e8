import { configuracion } from '../shell/configuracion.ts'

/** Pradelo corre en la máquina de quien la lleva: no hay cupos ajenos, ni monedero, ni factura de que hablar. */
export const enCasa = !configuracion.firebase
