import createIconSet from '@expo/vector-icons/createIconSet';

const GLYPHS = { 'earth-off': 0xf01e8, 'wifi-off': 0xf05aa, 'timer-sand': 0xf051f, 'server-off': 0xf048f };

/** Four icons from Material Design Icons (Apache License 2.0), in a font of their own. */
export const ConnectionIcon = createIconSet(
  GLYPHS,
  'connection-icons',
  require('../../../../assets/fonts/connection-icons.ttf'),
);

export type ConnectionIconName = keyof typeof GLYPHS;
