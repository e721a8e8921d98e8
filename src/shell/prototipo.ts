/**
 * Los mapas de la base se miran con nombres que escribió cualquiera. A «__proto__» respondería el objeto del que heredan todos, y
 * con una sola cosa que se apuntara en él no se pintaría ya nada, ni la alarma. Así responde que no está; y si alguien llega a él
 * por otro lado, falla sólo lo que lo intenta.
 */
Reflect.deleteProperty(Object.prototype, '__proto__')
Object.preventExtensions(Object.prototype)
