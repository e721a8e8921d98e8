/*
 * Gathers what is known of one person from three places: the birthdays and the directory, both
 * searched by name, and the profile, asked for by account. The account steers the rest: while it
 * is undefined the sheet waits, when it is empty it explains that none is linked, and with a uid
 * it waits for the profile and then mounts Racha, which loads the attendance on its own. Pieces
 * without data are left out, so a person known only by name still gets a sheet.
 */
import { type ComponentType, useMemo } from 'react'
import { insigniaDeDias, proximaInsignia } from '../../personas/actividad/insignias.ts'
import { leerAsistenciaDe } from '../../personas/asistencia/asistencia.ts'
import { InsigniaRacha } from '../../personas/asistencia/InsigniaRacha.tsx'
import { nombreBonito } from '../../personas/cuenta/nombreBonito.ts'
import { leerPerfil, type PerfilUsuario } from '../../personas/cuenta/perfil.ts'
import { Cifra } from '../../personas/pantallaCuenta/Cifra.tsx'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { abrirEnlace } from '../../shell/compartir/abrirEnlace.ts'
import { enlaceLlamada, enlaceWhatsapp } from '../../shell/compartir/whatsapp.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { irACumplir } from '../../shell/estado/irACumplir.ts'
import { claveDeFecha, diasEntre, fechaDeClave } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { CitaGuardable } from '../../shell/kit/CitaGuardable.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera } from '../../shell/kit/estados.tsx'
import { AvatarHermano } from './AvatarHermano.tsx'
import { agenda, type Cumpleanos, diaYMes, type EntradaDirectorio } from './cumples.ts'

interface Props {
  nombre: string
  /** La suya, vacía si no tiene; sin valor, mientras no se sabe. */
  cuenta?: string
  cumples: Cumpleanos[]
  directorio: EntradaDirectorio[]
  /** El próximo día que le toca comentar. */
  comenta?: string
  /**
   * Supplied by the caller and drawn only when there is an account. It is renamed Otros below
   * because JSX takes a lowercase tag for an HTML element.
   */
  enPerfil?: ComponentType<{ uid: string; nombre: string }>
  alCerrar: () => void
}

/** Quién es un hermano de la comunidad: lo que consta en ella y, si tiene cuenta, lo que él enseña. */
export function FichaHermano({
  nombre,
  cuenta,
  cumples,
  directorio,
  comenta,
  enPerfil: Otros,
  alCerrar,
}: Props) {
  // An empty account becomes undefined here, so "has none" and "not known yet" ask the same way;
  // the sheet tells them apart later by looking at cuenta itself.
  const { valor: perfil, fase } = usarPregunta(leerPerfil, cuenta || undefined)
  // agenda takes a list and returns a search by name. Both searches are remembered, so they are
  // repeated only when the list or the name changes.
  const cumple = useMemo(() => agenda(cumples)(nombre), [cumples, nombre])
  const contacto = useMemo(() => agenda(directorio)(nombre), [directorio, nombre])
  // The directory's spelling wins, then the one in the birthdays, and last the name the sheet was
  // opened with.
  const seLlama = nombreBonito(contacto?.nombre ?? cumple?.nombre ?? nombre)
  // The || lets an empty city in the profile give way to the directory's; the country comes only
  // from the profile. With no city in the profile, Bogotá in the directory and Colombia as
  // country, it reads "Bogotá, Colombia"; with nothing at all it is empty and the line is not
  // drawn.
  const lugar = [perfil?.ciudad || contacto?.ciudad, perfil?.pais].filter(Boolean).join(', ')

  return (
    <Hoja nombre={seLlama} alCerrar={alCerrar}>
      <Etiqueta>hermano de las 5 a. m.</Etiqueta>
      <header className="mt-3 grid grid-cols-[72px_minmax(0,1fr)] items-center gap-5">
        <AvatarHermano nombre={seLlama} cuenta={cuenta} lado={72} />
        <div className="wrap-anywhere">
          <h2 className="titulo">
            {seLlama} {cumple?.emoji}
          </h2>
          {perfil?.usuario && <p className="nota">@{perfil.usuario}</p>}
          {lugar && <p className="nota">📍 {lugar}</p>}
          {cumple && <p className="nota">🎂 {diaYMes(cumple)}</p>}
        </div>
      </header>
      {cuenta && Otros && <Otros uid={cuenta} nombre={seLlama} />}
      {perfil?.versiculo && (
        <div className="arriba wrap-anywhere">
          <CitaGuardable texto={perfil.versiculo} fuente={perfil.cita} compartible={false} escritura />
        </div>
      )}
      <div className="arriba grid gap-2">
        {cuenta === undefined || (cuenta && fase === 'cargando') ? (
          <Espera>Buscando su racha…</Espera>
        ) : cuenta ? (
          <Racha cuenta={cuenta} alCerrar={alCerrar} />
        ) : (
          <p className="nota">
            Aún no tiene su cuenta vinculada en la app. Cuando se registre y quien modera la vincule en el
            orden de lectura, aquí saldrán su foto, su racha, su insignia y su última conexión.
          </p>
        )}
        {perfil && <EnSuDisciplina {...perfil} />}
        {comenta && <LeTocaComentar dia={comenta} />}
        {perfil?.desde && (
          <p className="nota">
            En la app desde el {new Date(perfil.desde).toLocaleDateString('es', { dateStyle: 'long' })}.
          </p>
        )}
      </div>
      {contacto && <Llamarle telefono={contacto.telefono} />}
    </Hoja>
  )
}

function EnSuDisciplina({ muestraRachas, racha, cumplidos }: PerfilUsuario) {
  // A count of 0 is falsy and is dropped like a missing one: racha 12 with cumplidos 0 leaves a
  // single figure and no separator.
  const cifras = [racha && `🔥 ${racha} días de racha`, cumplidos && `✅ ${cumplidos} cumplidos`].filter(
    Boolean,
  )
  // Two conditions: the person shows their streaks, and at least one figure is left to show.
  return muestraRachas && cifras.length > 0 ? <p>En su disciplina: {cifras.join(' · ')}</p> : null
}

function LeTocaComentar({ dia }: { dia: string }) {
  // Both sides are day keys, so comparing the strings is enough to know whether it is today; any
  // other day is written out without its year.
  return (
    <p>
      📖{' '}
      {dia === claveDeFecha(new Date()) ? (
        <b>Hoy le toca comentar.</b>
      ) : (
        `Le toca comentar el ${enElAnio(dia)}.`
      )}
    </p>
  )
}

function Llamarle({ telefono }: { telefono: string }) {
  const chat = enlaceWhatsapp(telefono)
  const llamada = enlaceLlamada(telefono)
  // Both links or neither: a phone that fails to give one of them hides the two buttons.
  if (!chat || !llamada) return null
  return (
    <div className="arriba">
      <Boton variante="fuerte" ancho onClick={() => abrirEnlace(chat)}>
        WhatsApp
      </Boton>
      <Boton variante="fantasma" ancho onClick={() => abrirEnlace(llamada)}>
        Llamar
      </Boton>
    </div>
  )
}

/** Cómo va en el devocional. */
function Racha({ cuenta, alCerrar }: { cuenta: string; alCerrar: () => void }) {
  // Keyed by the account, so a sheet that switches to another person loads again.
  const { fase, valor: suya } = usarCarga(() => leerAsistenciaDe(cuenta), [cuenta])
  if (fase === 'cargando') return <Espera>Buscando su racha…</Espera>
  // Once loading is over, having no value is enough to land here, whatever the cause; that is why
  // the text speaks of possibilities.
  if (!suya)
    return (
      <p>Aquí no se ve su racha: quizá no la enseña, o todavía no ha entrado al devocional desde la app.</p>
    )
  const { racha, mejor, veces, ultimo, faltas } = suya
  // The badge goes by the best streak, not the current one, so breaking a streak doesn't take it
  // away. The next badge needs both numbers.
  const piedra = insigniaDeDias(mejor)
  const proxima = proximaInsignia(mejor, racha)
  return (
    <section aria-label="Racha del devocional">
      <Etiqueta como="h3">racha del devocional</Etiqueta>
      <p className="mt-1">
        {ultimo ? `Última conexión: ${cuandoFue(ultimo, new Date())}` : 'Aún no se ha conectado'}
      </p>
      <button
        type="button"
        className="palabra toque"
        onClick={() => {
          alCerrar()
          irACumplir(DEVOCIONAL.id)
        }}
      >
        <InsigniaRacha racha={racha} mejor={mejor} grande />
        <span className="oculto">. Ir a la comunidad del devocional</span>
      </button>
      <dl className="my-2 grid grid-cols-3 gap-3">
        <Cifra valor={racha} etiqueta="seguidos" />
        <Cifra valor={mejor} etiqueta="su mejor racha" />
        <Cifra valor={veces} etiqueta="madrugadas" />
      </dl>
      <p className="nota">
        {[
          piedra && `Insignia: ${piedra.piedra}.`,
          proxima && `Le faltan ${proxima.faltan} días seguidos para ${proxima.insignia.piedra}.`,
          faltas > 0 && `Faltas recientes: ${faltas}.`,
        ]
          .filter(Boolean)
          .join(' ')}
      </p>
    </section>
  )
}

/** «hoy», «ayer», «hace 5 días»; desde el mes, «el 24 de enero». */
export function cuandoFue(dia: string, ahora: Date): string {
  // Without a day there is nothing to measure, so the empty text comes back before any date
  // arithmetic.
  if (!dia) return ''
  const dias = diasEntre(dia, claveDeFecha(ahora))
  // Also takes in a day later than the given clock, which would give a negative count. From there,
  // 1 is "ayer", 29 is "hace 29 días" and 30 already gets the date.
  if (dias <= 0) return 'hoy'
  if (dias === 1) return 'ayer'
  return dias < 30 ? `hace ${dias} días` : `el ${enElAnio(dia)}`
}

function enElAnio(dia: string): string {
  const fecha = fechaDeClave(dia)
  // getMonth starts at 0 and diaYMes is given months from 1, as ElegirDia does: January comes out
  // as 0 and goes in as 1.
  return diaYMes({ dia: fecha.getDate(), mes: fecha.getMonth() + 1 })
}
