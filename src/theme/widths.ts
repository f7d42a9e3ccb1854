/** How wide, in points, things become at most, however wide the window is. */

/** A single column of rows or cards, such as the settings. */
export const COLUMN_WIDTH = 800;

/** A search field or a switch above a list. */
export const FIELD_WIDTH = 640;

/** The side menu beside the tabs in wide windows. */
export const MENU_WIDTH = 280;
