import {BRAND_YELLOW} from '../../../ui/colorTokens';
import {EmptyStateMessage} from '../../../ui/EmptyStateMessage';
import {EMPTY_ILLUSTRATION_HEIGHT} from '../../../ui/emptyStateStyles';
import {SearchNotFound} from '../../../ui/illustrations/SearchNotFound';

export const NoMatch = ({searchedText}: {searchedText: string}) => (
  <EmptyStateMessage
    illustration={<SearchNotFound height={EMPTY_ILLUSTRATION_HEIGHT} accentColor={BRAND_YELLOW} />}
    title={`No one matches “${searchedText}”`}
  />
);
