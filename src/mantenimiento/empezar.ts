import { usarSesion } from '../shell/estado/sesion.ts'
import { enSilencio } from '../shell/fallos.ts'
import { crearCanalImportante, presentarme } from './buzon/presentarme.ts'
import { recogerFallos } from './fallos/automatico.ts'
import { mandarCierres } from './fallos/cierres.ts'
import { revisarActualizacion } from './metricas/actualizacion.ts'
import { empezarInformes } from './metricas/informe.ts'
import { apuntarMiVersion } from './miembros/apuntar.ts'

/** Lo que quien lleva la aplicación necesita saber de cada teléfono. Nada de esto corre prisa, ni espera nadie por ello. */
export function empezarMantenimiento() {
  recogerFallos()
  empezarInformes()
  setTimeout(() => {
    revisarActualizacion()
    enSilencio(crearCanalImportante(), 'canal de avisos')
    enSilencio(presentarme(), 'presentarme')
  }, 6000)
  setTimeout(() => {
    const apuntar = () => void enSilencio(apuntarMiVersion(), 'mi versión')
    apuntar()
    // También la de quien entra después, que en una sala parecería llevar una vieja.
    usarSesion.subscribe(({ yo }, antes) => yo?.usuario && yo !== antes.yo && apuntar())
    enSilencio(mandarCierres(), 'cierres')
  }, 8000)
}
