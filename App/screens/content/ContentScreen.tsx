import {useHardwareBack} from 'App/helpers/hooks/useHardwareBack';
import type {ScreenProps} from 'App/navigation/screen';
import type {ReactElement} from 'react';

export type ContentParams = {content: ReactElement; onBack?: () => void};

const ContentScreen = ({route}: ScreenProps<'Content'>) => {
  const {content, onBack} = route.params;
  useHardwareBack(onBack);
  return content;
};

export default ContentScreen;
