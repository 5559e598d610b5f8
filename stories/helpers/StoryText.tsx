import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';

/** Plain text that can be read on either ground of the catalogue. */
export const StoryText = ({text}: {text: string}) => (
  <FText style={{color: useIsDarkMode() ? Colors.white : Colors.grey87}}>{text}</FText>
);
