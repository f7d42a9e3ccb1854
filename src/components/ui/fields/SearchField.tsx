import { useRef } from 'react';
import { ActivityIndicator, StyleSheet, type TextInput } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import { IconButton } from '../IconButton';
import { TextField } from './TextField';

interface SearchFieldProps {
  placeholder: string;
  value: string;
  onChange: (text: string) => void;
  /** Searches without waiting: the keyboard's search key, or a cleared field. */
  onSearch: (text: string) => void;
  /** The answer to the text is on its way. */
  isBusy?: boolean;
  label?: string;
}

export function SearchField(props: SearchFieldProps) {
  const { placeholder, value, onChange, onSearch, isBusy, label = 'Search' } = props;
  const { colors } = useTheme();
  const input = useRef<TextInput>(null);
  const clear = () => {
    onSearch('');
    input.current?.focus();
  };
  return (
    <TextField
      ref={input}
      label={label}
      isLabelHidden
      icon="search"
      placeholder={placeholder}
      value={value}
      onChange={onChange}
      onSubmitEditing={() => onSearch(value)}
      returnKeyType="search"
      autoCapitalize="none"
      autoCorrect={false}
      right={
        <>
          {isBusy && value !== '' && <ActivityIndicator size="small" color={colors.primary} />}
          {value !== '' && (
            <IconButton
              icon="close-circle"
              label="Clear search"
              size={20}
              color="medium"
              onPress={clear}
              style={styles.clear}
            />
          )}
        </>
      }
    />
  );
}

const styles = StyleSheet.create({ clear: { marginRight: -12 } });
