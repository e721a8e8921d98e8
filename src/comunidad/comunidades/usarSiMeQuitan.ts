import { useEffect } from 'react'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { apuntarLeido, esDeHacePoco, UNAS_HORAS } from '../../nube/hacePoco.ts'
import { escuchar } from '../../nube/nube.ts'
import { recordar, usarCuenta } from '../../nube/sesion.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import {
  COMUNIDADES,
  type DefinicionComunidad,
  esPrivada,
  type IdComunidad,
} from '../../shell/comunidades.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { leerLocal } from '../../shell/local.ts'
import { olvidarLosDeHoy } from '../cumples/usarCumples.ts'
import { dejarDeSonar } from '../llamada/telefono.ts'
import { avisarDelCambio } from './membresia.ts'
import { sitiosGuardados } from './miSitio.ts'

/** Lo que ya se calló en este aparato: cada uno lo hace una vez. */
const CLAVE = 'pradelo.comunidad.quitado.'

/** Si este aparato supo alguna vez que me quitaron de ella. Puede que ya me dejen volver: eso lo dice Juntos. */
export const seSupoQueMeQuitaron = (id: IdComunidad) => Boolean(leerLocal(CLAVE + id))

/** Si quien lleva una comunidad me quita de ella, este aparato calla lo suyo en cuanto lo sabe. */
export function usarSiMeQuitan() {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  useEffect(() => {
    if (!yo) return
    return escuchar(({ bd, doc, onSnapshot }) => {
      // La base ya no le deja nada: que su aparato tarde un rato en callar no le abre ninguna puerta.
      const porMirar = COMUNIDADES.filter(
        comunidad => !esPrivada(comunidad) && !esDeHacePoco(sitioDe(comunidad, yo), UNAS_HORAS),
      )
      const soltarlas = porMirar.map(comunidad =>
        onSnapshot(
          doc(bd, sitioDe(comunidad, yo)),
          quitado => {
            if (quitado.metadata.fromCache) return
            apuntarLeido(quitado.ref.path)
            if (quitado.exists()) enSilencio(callarLaSuya(comunidad, `${quitado.get('en')}`), 'quitado')
          },
          () => {},
        ),
      )
      return () => {
        for (const soltar of soltarlas) soltar()
      }
    })
  }, [yo])
}

const sitioDe = ({ id }: DefinicionComunidad, yo: string) => `comunidad/${id}/quitados/${yo}`

export async function callarLaSuya(
  comunidad: DefinicionComunidad,
  vez: string,
  eraParte = sitiosGuardados()[comunidad.id]?.es === 'dentro',
) {
  const { id, nombre, canal, suena } = comunidad
  if (leerLocal(CLAVE + id) === vez) return
  recordar(CLAVE + id, vez)
  const sonaba = leerDocumento().rutina.some(({ sala }) => sala === canal)
  if (sonaba)
    cambiarDocumento(datos => ({ ...datos, rutina: datos.rutina.filter(({ sala }) => sala !== canal) }))
  olvidarLosDeHoy()
  avisarDelCambio()
  if (sonaba || eraParte)
    mostrarAviso(
      [
        `Ya no estás en «${nombre}».`,
        sonaba && 'Su alarma ya no te suena.',
        esPrivada(comunidad)
          ? 'Va por invitación: si quieres volver, pídesela a quien la dirige.'
          : 'En Juntos ves cómo volver.',
      ]
        .filter(Boolean)
        .join(' '),
      { ms: 8000 },
    )
  if (suena) await dejarDeSonar()
}
