/** Los versículos del taller, por el nombre con que los pide cada actividad. */
export const CITAS = {
  mateo419: ['Mateo 4:19'],
  hechos18: ['Hechos 1:8'],
  juan316: ['Juan 3:16'],
  romanos323: ['Romanos 3:23'],
  romanos310: ['Romanos 3:10'],
  romanos623: ['Romanos 6:23'],
  corintios153: ['1 Corintios 15:3-4'],
  romanos109: ['Romanos 10:9-10'],
  romanos1013: ['Romanos 10:13'],
  proverbios1813: ['Proverbios 18:13'],
  hechos1723: ['Hechos 17:23'],
  efesios619: ['Efesios 6:19'],
  colosenses43: ['Colosenses 4:3'],
  juan644: ['Juan 6:44'],
  marcos1615: ['Marcos 16:15'],
  corintios36: ['1 Corintios 3:6-9'],
}
