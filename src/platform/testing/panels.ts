export { beforePanels, panelTurn, watchUser } from '../panels';
