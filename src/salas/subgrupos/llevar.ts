import { ahoraServidor } from '../../nube/reloj.ts'
import { avisarFinDeGrupoYa, programarFinDelGrupo, quitarAvisoDeGrupo } from '../../rutina/telefono/avisos.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { estaAbierta } from '../abierta.ts'
import { cambiar, enSala, esAnfitrion } from '../enSala/estado.ts'
import { salir } from '../enSala/fases.ts'
import { cada, mientras } from '../enSala/mientras.ts'
import { leerSala } from '../ficha.ts'
import { cerrarSubgrupos } from './abrir.ts'
import { irALaPrincipal } from './ir.ts'

/** Se mira la hora a menudo, y no se pone un despertador: un teléfono que se durmió lo oiría tarde. */
const ATENTO_MS = 250
const REINTENTO_MS = 20_000

/** Los grupos acaban para todos a la vez, con la hora del servidor, esté o no quien los abrió. */
export function llevarSubgrupos() {
  // De un grupo se vuelve solo. Con la página escondida, al verla otra vez: hasta entonces no se abre otra voz.
  mientras(
    ({ fase, ficha }) =>
      fase !== 'fuera' &&
      ficha?.tipo === 'subgrupo' &&
      ficha.padre &&
      ([ficha.padre, ficha.abierta, ficha.hasta] as const),
    ([principal, abierto, hasta], sigue) => {
      let acaba = (abierto && hasta) || Infinity
      if (!abierto) {
        void sigueLaReunion(principal).then(nosReunen => {
          if (!sigue()) return
          if (!nosReunen) return cambiar(sala => salir(sala, 'termino'))
          acaba = 0
          if (document.hidden) void avisarFinDeGrupoYa('El anfitrión reunió a todos')
        })
      }
      return cada(ATENTO_MS, () => {
        // Quien está sin red sólo encontraría la otra cerrada.
        const seCorto = enSala.getState().avisos.includes('reconectando')
        if (!document.hidden && !seCorto && ahoraServidor() >= acaba) irALaPrincipal()
      })
    },
  )

  mientras(
    ({ ficha }) => ficha?.tipo === 'subgrupo' && ([ficha.hasta ?? 0, ficha.nombre] as const),
    ([hasta, nombre]) => {
      // El teléfono avisa por su propio reloj.
      void programarFinDelGrupo(hasta && hasta - ahoraServidor() + Date.now(), nombre)
      return () => void quitarAvisoDeGrupo()
    },
  )

  mientras(
    sala => esAnfitrion(sala) && sala.ficha?.subgrupos?.hasta,
    hasta => {
      let cuando = hasta
      return cada(ATENTO_MS, () => {
        const { canal, ficha } = enSala.getState()
        if (ahoraServidor() < cuando || !ficha?.subgrupos) return
        cuando = ahoraServidor() + REINTENTO_MS
        void enSilencio(cerrarSubgrupos(canal, ficha.subgrupos), 'subgrupos')
      })
    },
  )
}

/** A los de un grupo los reúnen, o es que la reunión terminó. Sin red no se sabe, y se vuelve a mirarlo allí. */
const sigueLaReunion = (principal: string) => leerSala(principal).then(estaAbierta, () => true)
