export { beforePanels, holdUser, panelTurn } from '../panels';
