import { useEffect } from 'react'
import { loDeAquiEsDe } from '../../../rutina/copia/respaldar.ts'
import { enSilencio } from '../../../shell/fallos.ts'
import { type Cifras, publicarCifras } from '../../cuenta/guardarPerfil.ts'
import { leerPerfil, type PerfilUsuario } from '../../cuenta/perfil.ts'

const NINGUNA = { racha: undefined, diasEnPie: undefined, cumplidos: undefined }

/** Tiene al día las cifras que los demás ven de esta persona, o ninguna si así lo quiere. Sólo escribe si cambian. */
export function usarPublicarCifras(perfil: PerfilUsuario | null | undefined, cifras: Cifras | undefined) {
  useEffect(() => {
    if (!perfil || !cifras) return
    const { uid, muestraRachas } = perfil
    // En el teléfono de otro las cifras son las suyas, y a uno recién estrenado no ha llegado todavía la historia.
    const sinHistoria = cifras.cumplidos === 0 && Boolean(perfil.cumplidos)
    if (muestraRachas && sinHistoria) return
    const debidas = muestraRachas ? cifras : NINGUNA
    const campos = ['racha', 'diasEnPie', 'cumplidos'] as const
    if (campos.every(campo => perfil[campo] === debidas[campo])) return
    // Un perfil guardado mientras tanto no las trae: lo que se publicó antes ya no vale.
    let vigente = true
    async function publicar(cifras: Cifras) {
      if (muestraRachas && !(await loDeAquiEsDe(uid))) return
      if (!vigente) return
      await publicarCifras(uid, cifras, muestraRachas)
      if (vigente) leerPerfil.poner({ ...perfil!, ...debidas }, uid)
    }
    enSilencio(publicar(cifras), 'cifras')
    return () => {
      vigente = false
    }
  }, [perfil, cifras])
}
