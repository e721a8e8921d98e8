import { soyMiembroDe } from '../../comunidad/comunidades/membresia.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { comunidadDe, type EnSala, enSala, estaDentro, poner } from '../enSala/estado.ts'
import { mientras } from '../enSala/mientras.ts'
import { hayLectura } from './quien.ts'

const PREFIJO = 'pradelo.leer.'
const claveDe = (canal: string) => `${PREFIJO}${canal}.${new Date().toDateString()}`

/** Leer es voluntario: a cada miembro se le pregunta una vez al día, y nunca sobre un vídeo que se está viendo. */
export function preguntarSiLee() {
  mientras(
    sala => estaDentro(sala) && hayLectura(sala) && !seVeUnVideo(sala) && sala.canal,
    (canal, sigue) => {
      const clave = claveDe(canal)
      if (leerLocal(clave)) return
      void soyMiembroDe(comunidadDe(enSala.getState()).id).then(soy => {
        if (!soy || !sigue()) return
        olvidarOtrosDias(canal)
        guardarLocal(clave, '1')
        poner({ preguntaSiLee: true })
      })
    },
  )
}

function seVeUnVideo({ ficha, ahora }: EnSala): boolean {
  const { estado, pos, en, dur = Infinity } = ficha?.video ?? {}
  return estado === 'play' && (pos ?? 0) + (ahora - (en ?? 0)) / 1000 < dur
}

function olvidarOtrosDias(canal: string) {
  try {
    for (const clave of Object.keys(localStorage))
      if (clave.startsWith(`${PREFIJO}${canal}.`)) guardarLocal(clave, null)
  } catch {}
}
