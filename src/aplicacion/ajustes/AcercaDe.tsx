/*
 * Draws the page that tells what the app is, where it comes from and what it quotes. It keeps no
 * state and loads nothing: the texts are fixed here or come from the configuration, the quotations
 * and the Bible notices. Its only action is opening a profile's link, through abrirEnlace.
 */
import { AVISO_NBV } from '../../bibliaApp/versiones.ts'
import { nombreInstalado } from '../../mantenimiento/identidad.ts'
import { abrirEnlace } from '../../shell/compartir/abrirEnlace.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { CITADOS } from './citados.ts'

/**
 * Each line is also its own key in the list, so two equal lines would clash.
 */
const QUE_TRAE = [
  '⏰ La alarma que te llama a tus citas con Dios.',
  '📋 La agenda de tu día, con lo que toca ahora.',
  '📖 La Biblia, para leerla y para oírla.',
  '🎙 El devocional y la oración de madrugada, en comunidad y con la voz.',
  '🔥 Las rachas, para no soltarte y animar a tus hermanos.',
]

/**
 * Both are optional. Without fundador its sentence is not drawn, and the empty list lets the page
 * ask for perfiles.length when the configuration brings none, in which case the row of buttons is
 * left out too.
 */
const { fundador, perfiles = [] } = configuracion

/**
 * Keys come from the content: enlace for the profiles, fuente for the quotations and the text
 * itself for the notices. Two profiles with the same link, or two quotations with the same source,
 * would repeat a key.
 */
export function AcercaDe() {
  return (
    <>
      <Etiqueta como="h2">Qué es Pradelo</Etiqueta>
      <p>
        Una ayuda para que los hijos de Dios vivan cada día con disciplina y con orden, alimentados de su
        Palabra y unidos.
      </p>
      <ul className="my-4 grid gap-2">
        {QUE_TRAE.map(linea => (
          <li key={linea}>{linea}</li>
        ))}
      </ul>
      <p>Todo para llegar, cada mañana, a la cita que importa.</p>

      <div className="arriba">
        <Etiqueta como="h2">De dónde nace</Etiqueta>
        <p>
          De la llamada que Dios puso en quien la fundó: que sus hijos vivan cada día delante de Él, y no sólo
          los días en que apetece.
        </p>
        <p className="my-3">
          Levantarse a orar cuesta, y a solas cuesta más. Por eso lo primero que hay aquí es una alarma, y lo
          siguiente, hermanos que a esa hora también se levantan.
        </p>
        <p>No viene a ocupar el sitio de tu Biblia ni el de tu iglesia: viene a llevarte hasta ellas.</p>
        {fundador && <p className="nota mt-3">Fundada por {fundador}.</p>}
        {perfiles.length > 0 && (
          <div className="flex flex-wrap gap-x-6">
            {perfiles.map(({ nombre, signo, enlace }) => (
              <button
                key={enlace}
                type="button"
                className="palabra toque"
                onClick={() => abrirEnlace(enlace)}
              >
                {signo} {nombre}
              </button>
            ))}
          </div>
        )}
      </div>

      <div className="arriba">
        <Etiqueta como="h2">Toda la gloria es de Dios</Etiqueta>
        <p>Si algo de esto te levanta a orar, no es mérito de una aplicación ni de quien la hizo.</p>
        {CITADOS.gloria.map(({ texto, fuente }) => (
          <figure key={fuente} className="mt-5">
            <blockquote className="escritura">«{texto}»</blockquote>
            <figcaption className="nota">{fuente}</figcaption>
          </figure>
        ))}
      </div>

      <div className="nota arriba grid gap-2">
        <p>Pradelo {nombreInstalado} · Biblia Reina-Valera 1909 (dominio público).</p>
        {AVISO_NBV.map(linea => (
          <p key={linea}>{linea}</p>
        ))}
        <p>¿Algo no funciona? Más → «Avisar de un fallo».</p>
      </div>
    </>
  )
}
