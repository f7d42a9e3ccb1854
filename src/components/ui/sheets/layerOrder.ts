/** How long a layer of iOS is on its way out, in milliseconds. Another one can't open meanwhile, and would never show. */
export const LEAVING_TIME = 500;
