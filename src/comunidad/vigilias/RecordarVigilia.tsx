import { useState } from 'react'
import { telefonoDe } from '../../personas/cuenta/contacto.ts'
import { miNombre } from '../../personas/cuenta/perfil.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { abrirEnlace } from '../../shell/compartir/abrirEnlace.ts'
import { copiar } from '../../shell/compartir/compartir.ts'
import { chatDeWhatsapp, enlaceWhatsapp } from '../../shell/compartir/whatsapp.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { Espera } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { listarMiembros } from '../comunidades/membresia.ts'
import {
  type CitaVigilia,
  diasDeRecordatorio,
  fechaBonita,
  hoyEnLaZona,
  mensajeDeWhatsApp,
  VIGILIA,
} from './calendario.ts'
import { apuntarEnviado, enviadosDe } from './enviados.ts'

interface Props {
  vigilia: CitaVigilia
  yo: string
}

/** Quien convoca se lo recuerda a cada uno por WhatsApp: la aplicación escribe el mensaje, y él lo manda. */
export function RecordarVigilia({ vigilia, yo }: Props) {
  const [hoy] = useState(() => hoyEnLaZona())
  const dias = diasDeRecordatorio(vigilia)
  const toca = dias.includes(hoy)
  const [enviados, setEnviados] = useState(() => enviadosDe(hoy))
  const { valor: miembros, fase } = usarPregunta(listarMiembros, VIGILIA.com)
  const marcados = miembros?.filter(({ uid }) => enviados.has(uid)).length ?? 0

  /** Dice si se sabía a qué número; nada, si no se abrió WhatsApp. */
  async function escribir(uid: string, nombre: string): Promise<boolean | undefined> {
    const mensaje = mensajeDeWhatsApp(vigilia, hoy, nombre)
    const numero = await telefonoDe(uid, nombre).catch(() => '')
    const suChat = numero && enlaceWhatsapp(numero, mensaje)
    if (await abrirEnlace(suChat || chatDeWhatsapp('', mensaje))) return Boolean(suChat)
    mostrarAviso('No se pudo abrir WhatsApp.')
  }
  async function recordar(uid: string, nombre: string) {
    if ((await escribir(uid, nombre)) === undefined) return
    apuntarEnviado(hoy, uid)
    setEnviados(enviadosDe(hoy))
  }
  async function probar() {
    if ((await escribir(yo, await miNombre(yo))) === false)
      mostrarAviso('No encontré tu número: elige tu propio chat para ver cómo llega.')
  }
  async function paraElGrupo() {
    const hecho = await copiar(mensajeDeWhatsApp(vigilia, hoy))
    mostrarAviso(hecho === 'fallo' ? 'No se pudo copiar.' : 'Copiado: pégalo en el grupo de WhatsApp.')
  }

  return (
    <div className="grupo">
      <Desplegable
        id="vigilia-whatsapp"
        titulo="Recordar la vigilia por WhatsApp"
        abierta={toca}
        resumen={
          toca
            ? `Hoy: ${marcados} de ${miembros?.length ?? '…'} enviados`
            : `Se recuerda desde el ${fechaBonita(dias[0])}, cada día`
        }
      >
        {!toca && (
          <p className="nota">
            Todavía no es la semana de la vigilia. Puedes mandarlo igual: el mensaje dice cuántos días faltan.
          </p>
        )}
        <p className="mt-3">El mensaje de hoy (a cada uno le sale con su nombre):</p>
        <p className="gente nota mt-2 whitespace-pre-line wrap-anywhere">{mensajeDeWhatsApp(vigilia, hoy)}</p>
        <div className="mt-4 grid gap-3">
          <Boton onClick={probar}>Probar en mi WhatsApp</Boton>
          <Boton variante="fantasma" onClick={paraElGrupo}>
            Copiar para el grupo
          </Boton>
        </div>
        {fase === 'cargando' && <Espera />}
        {fase !== 'cargando' && !miembros?.length && (
          <p className="nota">No se pudo cargar la lista, o todavía no hay nadie.</p>
        )}
        <div className="lista corta mt-4 [--spacing-margen:0px]">
          {miembros?.map(({ uid, nombre }) => (
            <Fila
              key={uid}
              margen=""
              nombre={nombre || 'Hermano'}
              acto={enviados.has(uid) ? <span className="vivo">✓ Enviado</span> : 'Enviar'}
              aria-label={`Mandarle el recordatorio a ${nombre || 'Hermano'} por WhatsApp`}
              onClick={() => recordar(uid, nombre)}
            />
          ))}
        </div>
        <p className="nota mt-4">
          WhatsApp no deja que la app mande los mensajes sola: cada toque abre el chat con el mensaje escrito
          y tú le das a enviar. Lo de «✓ Enviado» se recuerda en este teléfono, por día.
        </p>
      </Desplegable>
    </div>
  )
}
