export { beforePanels, panelTurn } from '../panels';
