/*
 * Provides the fields of the profile form in three groups that keep no state of their own. Values
 * come from `formulario`, and each edit goes up through `onCambiar` as a partial change, to return
 * as new props. The username is cleaned on the way, and its validity only changes the hint under
 * the field: nothing here prevents saving.
 */
import { AreaTexto, ConEtiqueta, Entrada, Selector } from '../../../shell/kit/campos.tsx'
import { Casilla } from '../../../shell/kit/encender.tsx'
import { limpiarUsuario, usuarioValido } from '../../cuenta/usuario.ts'
import { type Formulario, TOPE_NOMBRE } from './formularioPerfil.ts'
import { PAISES, paisPorNombre } from './paises.ts'

/**
 * `onCambiar` receives just the field that changed, such as `{ ciudad: 'Caracas' }`. Whoever
 * handles it must merge it into the form; replacing the form with it would lose the other fields.
 */
interface PropsCampos {
  formulario: Formulario
  onCambiar: (cambio: Partial<Formulario>) => void
}

/** Sin ellos no se entra en ninguna sala. */
export function SuNombre({ formulario, onCambiar }: PropsCampos) {
  const { nombre, usuario } = formulario
  return (
    <>
      <ConEtiqueta etiqueta="Cómo te llamas">
        <Entrada
          autoComplete="name"
          autoCapitalize="words"
          placeholder="Tu nombre y apellido"
          maxLength={TOPE_NOMBRE}
          value={nombre}
          onChange={({ target }) => onCambiar({ nombre: target.value })}
        />
      </ConEtiqueta>
      <div>
        <ConEtiqueta etiqueta="Tu nombre de usuario">
          <Entrada
            autoCapitalize="none"
            autoCorrect="off"
            spellCheck={false}
            placeholder="tu.nombre"
            aria-describedby="nota-usuario"
            value={usuario}
            onChange={({ target }) => {
              // Lo que no vale se quita también del campo, aunque el nombre siga igual.
              target.value = limpiarUsuario(target.value)
              // By now the field holds the cleaned text, so the form receives exactly what is on
              // screen and never the raw input.
              onCambiar({ usuario: target.value })
            }}
          />
        </ConEtiqueta>
        <p className="nota mt-2" id="nota-usuario">
          {usuario && !usuarioValido(usuario)
            ? 'De 3 a 20 letras, números, punto o guion bajo.'
            : 'Por este nombre te encontrarán los hermanos. Puedes cambiarlo después.'}
        </p>
      </div>
    </>
  )
}

/**
 * The country is stored by its name, not its code, so the selector can only show a value that
 * equals the text of some option's `value`. That is why a name that `paisPorNombre` does not find
 * gets an option of its own, ahead of the list. Without it the selector would show a different
 * country from the one in the form, and the person would have no sign of it.
 */
export function LoDemas({ formulario, onCambiar }: PropsCampos) {
  const { ciudad, pais, versiculo, cita } = formulario
  return (
    <>
      <div className="grid grid-cols-[repeat(auto-fit,minmax(9.5rem,1fr))] gap-x-5 gap-y-6">
        <ConEtiqueta etiqueta="Ciudad">
          <Entrada
            placeholder="Caracas"
            maxLength={60}
            value={ciudad}
            onChange={({ target }) => onCambiar({ ciudad: target.value })}
          />
        </ConEtiqueta>
        <ConEtiqueta etiqueta="País">
          <Selector
            className="gente"
            value={pais}
            onChange={({ target }) => onCambiar({ pais: target.value })}
          >
            {/* Otro navegador pudo escribir su nombre de otra manera. */}
            {!paisPorNombre(pais) && <option value={pais}>{pais}</option>}
            {PAISES.map(({ codigo, nombre, bandera }) => (
              <option key={codigo} value={nombre}>
                {bandera} {nombre}
              </option>
            ))}
          </Selector>
        </ConEtiqueta>
      </div>
      <ConEtiqueta etiqueta="Un versículo que llevas por delante">
        <AreaTexto
          rows={2}
          className="field-sizing-content"
          placeholder="Todo lo puedo en Cristo que me fortalece"
          maxLength={300}
          value={versiculo}
          onChange={({ target }) => onCambiar({ versiculo: target.value })}
        />
      </ConEtiqueta>
      <ConEtiqueta etiqueta="De dónde es">
        <Entrada
          placeholder="Filipenses 4:13"
          maxLength={60}
          value={cita}
          onChange={({ target }) => onCambiar({ cita: target.value })}
        />
      </ConEtiqueta>
    </>
  )
}

/** Lo que la persona deja ver a los demás. */
export function QueSeVe({ formulario, onCambiar }: PropsCampos) {
  // The first box maps straight to its field, but the second is worded the other way round from
  // `amigosOcultos`, so it is negated both when read and when written. Ticking it stores false,
  // and a stored true shows it unticked. The two negations have to change together, or the box
  // would jump back when pressed.
  return (
    <div>
      <Casilla
        checked={formulario.muestraRachas}
        onChange={({ target }) => onCambiar({ muestraRachas: target.checked })}
      >
        Que mis hermanos vean mis cifras
        <small>
          Tu racha, tus días en Pradelo y lo cumplido. Si lo apagas, se borran del servidor — no se quedan
          escondidas ahí.
        </small>
      </Casilla>
      <Casilla
        checked={!formulario.amigosOcultos}
        onChange={({ target }) => onCambiar({ amigosOcultos: !target.checked })}
      >
        Que se vea mi lista de hermanos
        <small>
          Así otros ven a quién conocen en común contigo. Si la ocultas, sólo verán los amigos que ya tienen
          en común contigo.
        </small>
      </Casilla>
    </div>
  )
}
