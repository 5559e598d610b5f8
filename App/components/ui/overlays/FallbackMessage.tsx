import {FText} from 'App/components/ui/text/FText';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useEffect, useEffectEvent} from 'react';
import {StyleSheet} from 'react-native';

type FallbackMessageProps = {text?: string; isOnTop?: boolean; onClosed?: () => void};

/**
 * Plain version of a toast or snackbar, shown if the component for it can't load because the user
 * is offline.
 */
export const FallbackMessage = ({text, isOnTop, onClosed}: FallbackMessageProps) => {
  const reportClosed = useEffectEvent(() => onClosed?.());
  useEffect(() => () => reportClosed(), []);
  return (
    <FText style={[styles.message, isOnTop ? styles.top : styles.bottom]} accessibilityRole="alert">
      {text}
    </FText>
  );
};

const styles = StyleSheet.create({
  message: {
    ...Fonts.type.base14,
    position: 'absolute',
    alignSelf: 'center',
    padding: 16,
    borderRadius: 10,
    color: Colors.white,
    backgroundColor: Colors.grey76,
  },
  top: {top: 72},
  bottom: {bottom: 72},
});
