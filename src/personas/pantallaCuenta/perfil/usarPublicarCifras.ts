import { useEffect } from 'react'
import { esDeOtraCuenta } from '../../../rutina/copia/respaldar.ts'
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
    if (muestraRachas && (sinHistoria || esDeOtraCuenta(uid))) return
    const debidas = muestraRachas ? cifras : NINGUNA
    const campos = ['racha', 'diasEnPie', 'cumplidos'] as const
    if (campos.every(campo => perfil[campo] === debidas[campo])) return
    // Un perfil guardado mientras tanto no las trae: lo que se publicó antes ya no vale.
    let vigente = true
    const publicadas = publicarCifras(uid, cifras, muestraRachas).then(
      () => vigente && leerPerfil.poner({ ...perfil, ...debidas }, uid),
    )
    enSilencio(publicadas, 'cifras')
    return () => {
      vigente = false
    }
  }, [perfil, cifras])
}
