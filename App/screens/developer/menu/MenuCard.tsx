import {themed} from 'App/theme/themed';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';

export const MenuCard = ({children}: PropsWithChildren) => {
  const styles = useStyles();
  return <View style={styles.card}>{children}</View>;
};

const useStyles = themed(theme => ({
  card: {gap: 16, padding: 16, borderRadius: 12, backgroundColor: theme.background},
}));
