import { recordar, usarCuenta } from '../../nube/sesion.ts'
import { leerWhatsapp } from '../../personas/cuenta/contacto.ts'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { leerLocalJson } from '../../shell/local.ts'
import {
  COMPROMISOS,
  correoValido,
  FORMULARIO_VACIO,
  type Formulario,
  formularioDe,
  miPostulacion,
  type Postulacion,
} from './postulaciones.ts'

/** Lo que lleva relleno: queda en este teléfono hasta que se manda o alguien sale de su cuenta. */
export interface Borrador {
  formulario: Formulario
  /** Qué compromisos aceptó. */
  acepta: boolean[]
  /** Cuándo se mandó la que corrige: si después mandó otra, esto ya no vale. */
  corrige?: number
}

const CLAVE = 'pradelo.postulacion.borrador'

export const guardarBorrador = (borrador: Borrador | null) =>
  recordar(CLAVE, borrador && JSON.stringify(borrador))

export interface ParaRellenar {
  usuario: string
  anterior: Postulacion | null
  borrador: Borrador
}

/** Con qué empieza el formulario: lo que dejó a medias, lo que mandó antes o lo que ya se sabe de él. */
export async function traerPostulacion(uid: string): Promise<ParaRellenar> {
  const [perfil, anterior, whatsapp] = await Promise.all([
    leerPerfil(uid).catch(() => null),
    miPostulacion(),
    leerWhatsapp(uid),
  ])
  const corrige = anterior?.en
  const aMedias = leerLocalJson<Borrador | null>(CLAVE, null)
  const vale = aMedias && aMedias.corrige === corrige && aMedias.acepta.length === COMPROMISOS.length
  const [nombre = '', ...apellidos] = perfil?.nombre.trim().split(/\s+/) ?? []
  const loQueSeSabe = {
    ...FORMULARIO_VACIO,
    nombre,
    apellido: apellidos.join(' '),
    telefono: whatsapp ?? '',
    correoPlay: usarCuenta.getState()?.correo ?? '',
    pais: perfil?.pais ?? '',
    ciudad: perfil?.ciudad ?? '',
  }
  return {
    usuario: perfil?.usuario ?? '',
    anterior,
    borrador: vale
      ? { ...aMedias, formulario: { ...FORMULARIO_VACIO, ...aMedias.formulario } }
      : {
          formulario: anterior ? formularioDe(anterior) : loQueSeSabe,
          acepta: COMPROMISOS.map(() => false),
          corrige,
        },
  }
}

/** Por qué no se puede mandar todavía; nada, si está completo. */
export function loQueFalta({ formulario, acepta }: Borrador): string | undefined {
  if (!acepta.every(Boolean)) return 'Para enviar, lee y marca los compromisos del moderador.'
  const largo = (campo: Exclude<keyof Formulario, 'soyPastor' | 'bautizado'>) =>
    formulario[campo].trim().length
  const completo =
    (['nombre', 'apellido', 'porQue', 'iglesia', 'iglesiaDireccion', 'pais', 'ciudad'] as const).every(
      largo,
    ) &&
    largo('telefono') >= 7 &&
    correoValido(formulario.correoPlay) &&
    /^\d{4}$/.test(formulario.desdeAnio.trim()) &&
    largo('testimonio') >= 20 &&
    (formulario.soyPastor ||
      (largo('pastorNombre') > 0 && largo('pastorApellido') > 0 && largo('pastorTelefono') >= 7))
  return completo
    ? undefined
    : 'Faltan datos: revisa tu nombre, teléfono, el correo de tu Play Store, el año en que conociste a Cristo, tu testimonio, tu iglesia, tu pastor, país y ciudad.'
}
