import { soyMiembroDe } from '../../comunidad/comunidades/membresia.ts'
import { leerLocal } from '../../shell/local.ts'
import { comunidadDe, enSala, estaDentro, poner } from '../enSala/estado.ts'
import { mientras } from '../enSala/mientras.ts'
import { marcarSoloHoy } from '../marcaDelDia.ts'
import { hayLectura, seLee } from './quien.ts'

const claveDe = (canal: string) => `pradelo.leer.${canal}.`

/** Leer es voluntario: a cada miembro se le pregunta una vez al día, cuando empieza la lectura, y nunca durante un vídeo. */
export function preguntarSiLee() {
  mientras(
    sala => estaDentro(sala) && hayLectura(sala) && seLee(sala) && !sala.suenaVideo && sala.canal,
    (canal, sigue) => {
      const hoy = new Date().toDateString()
      if (leerLocal(claveDe(canal) + hoy)) return
      void soyMiembroDe(comunidadDe(enSala.getState()).id).then(soy => {
        if (!soy || !sigue()) return
        marcarSoloHoy(claveDe(canal), hoy)
        poner({ preguntaSiLee: true })
      })
    },
  )
}
