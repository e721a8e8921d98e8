/*
 * Shows one notice in an alert sheet that has no way out of its own: the sheet's close handler
 * does nothing, so the parent must stop rendering it after onEntendido.
 */
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import type { AvisoBuzon } from './buzon.ts'
import { HablarCon } from './HablarCon.tsx'
import { verAviso } from './usarBuzon.ts'

/** Espera, encima de todo, a que se diga «Entendido»: tocar fuera no lo quita. */
export function AvisoImportante({ aviso, onEntendido }: { aviso: AvisoBuzon; onEntendido: () => void }) {
  // The key remounts the sheet when another notice takes its place. With a persona, the strong
  // button is the one in HablarCon and «Entendido» steps back to fantasma; without one, HablarCon
  // draws nothing.
  return (
    <Hoja key={aviso.id} nombre={aviso.titulo} rol="alertdialog" alCerrar={() => {}}>
      <p className="etiqueta">📢 Aviso importante</p>
      <h2 className="titulo mt-1">{aviso.titulo}</h2>
      <p className="gente mt-3 max-h-[50dvh] overflow-y-auto whitespace-pre-line">{aviso.texto}</p>
      <HablarCon aviso={aviso} fuerte onAtendida={() => verAviso()} />
      {aviso.persona && (
        <p className="nota mt-4">Se queda a la vista hasta que alguien toque «Ya hablamos».</p>
      )}
      <Boton variante={aviso.persona ? 'fantasma' : 'fuerte'} ancho className="mt-5" onClick={onEntendido}>
        Entendido 🙏
      </Boton>
    </Hoja>
  )
}
