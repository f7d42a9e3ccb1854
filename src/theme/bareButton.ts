/**
 * For something pressable without a ground or a frame. It begins and ends where its surroundings do, and
 * what browsers tint under the mouse has some room around it.
 */
export const bareButton = { marginHorizontal: -8, paddingHorizontal: 8, borderRadius: 12 } as const;
