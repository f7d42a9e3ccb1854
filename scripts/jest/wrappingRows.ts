// From here, because the library's main file would first register the clean-up that unmounts the screen.
import { screen } from '@testing-library/react-native/pure';
import { StyleSheet, type ViewStyle } from 'react-native';

type Rendered = ReturnType<typeof screen.toJSON> | string;

/** Phones give the only flexible child of a wrapping row no width of its own if it both grows and shrinks. */
function checkRows(node: Rendered) {
  if (!node || typeof node === 'string') return;
  if (Array.isArray(node)) return node.forEach(checkRows);
  const children = node.children ?? [];
  const isWrapping = children.length > 1 && StyleSheet.flatten(node.props.style)?.flexWrap === 'wrap';
  const flexible = isWrapping ? children.map(flexOf).filter((factors) => factors.some(Boolean)) : [];
  if (flexible.length === 1 && flexible[0]?.every(Boolean))
    throw new Error(
      `On phones, this row never wraps. Use maxWidth: '100%', not flexShrink: ${JSON.stringify(node)}`,
    );
  children.forEach(checkRows);
}

/** By how much a child grows and shrinks. */
function flexOf(child: Rendered): number[] {
  if (!child || typeof child === 'string' || Array.isArray(child)) return [];
  const style: ViewStyle = {
    ...(child.type === 'RCTScrollView' && { flexGrow: 1, flexShrink: 1 }),
    ...StyleSheet.flatten(child.props.style),
  };
  const { position, flex = 0, flexGrow = Math.max(0, flex), flexShrink = Math.max(0, -flex) } = style;
  return position === 'absolute' ? [] : [flexGrow, flexShrink];
}

afterEach(() => {
  if (!screen.isDetached) checkRows(screen.toJSON());
});
